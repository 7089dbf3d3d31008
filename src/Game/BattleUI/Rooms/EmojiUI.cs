using Morvale.SpriteRenderer;
using Morvale.UI;

/// What one can say to others in a room.
public sealed class EmojiUI : BattleUI
{
    public MVList emojiList;

    bool isInit;

    public override bool IsShowed { get => Object.Active; set => Object.Active = value; }

    /// Once: a list that is shorter than its room shrinks to its rows, and stays where it is.
    public void Initialize()
    {
        if (isInit) return;
        isInit = true;
        emojiList.SetData([.. MultiEmojiDataManager.Instance.GetAllObjects()]);
        var (scroll, room) = (emojiList.Object.Get<Scroll>(), emojiList.rectTransform);
        float length = emojiList.contentTransform.Size.X;
        scroll.Movement = ScrollMovement.Elastic;
        if (length >= room.Size.X) return;
        scroll.Movement = ScrollMovement.Clamped;
        room.Width = length;
    }

    public override void Show()
    {
        Initialize();
        Object.Active = true;
        App.Focus.Open(Object);
        BattleUIManager.Instance?.Battle?.SetHoldMove(true);
    }

    public override void Hide()
    {
        BattleUIManager.Instance?.Battle?.SetHoldMove(false);
        Object.Active = false;
    }

    public void OnSelectEmoji(MVListBase<object> list, MVListItemBase<object>? item)
    {
        if (item?.GetData() is not MultiEmojiData emoji) return;
        IBattleRoom.Instance.SendEmoji(BattleUIManager.Instance!.Battle!.MainPlayerID, emoji.id);
        Hide();
    }
}

public sealed class EmojiListItem : MVListItem
{
    public SceneObject totalObject;
    public MVSpriteAtlasImageRenderer emojiImage;

    public override void DrawItem(bool selected)
    {
        totalObject.Active = true;
        emojiImage.SpriteName = ((MultiEmojiData)_data!).resourceName;
    }

    public override void ClearItem() => totalObject.Active = false;
}
