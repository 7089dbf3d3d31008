using Morvale.SpriteRenderer;
using Morvale.UI;

/// A challenge in the list.
public sealed class UIChallengeStageItem : MVListItem
{
    public Picture bg;
    public Text? txtTitleShadow;
    public Text txtTitle;
    public MVSpriteAtlasImageRenderer stageThumb;
    public UIRewardView rewardView;
    public string lockedSpriteName = "";
    public SceneObject comingSoon;
    public Colour dimdColor = new(0.5f, 0.5f, 0.5f);

    public override void DrawItem(bool selected)
    {
        if (_data is not UIChallengeStageData data) { ClearItem(); return; }
        Write(data.Mode.GetStageName(), withShadow: !data.isComingSoon);
        stageThumb.SpriteName = data.Mode.thumbResource;
        if (data.Mode.GetSampleItems() is { } items) rewardView.Draw(items);
        else rewardView.Clear();
        comingSoon.Active = data.isComingSoon;
        Shade(data.isComingSoon ? dimdColor : Colour.White);
    }

    public override void ClearItem()
    {
        Write("", withShadow: true);
        stageThumb.SpriteName = lockedSpriteName;
        rewardView.Clear();
        Shade(Colour.White);
    }

    void Write(string title, bool withShadow)
    {
        txtTitle.Value = title;
        txtTitleShadow?.Value = title;
        txtTitleShadow?.Object.Active = withShadow;
    }

    void Shade(Colour colour)
    {
        bg.Colour = colour;
        if (stageThumb.image is { } image) image.Colour = colour;
    }
}
