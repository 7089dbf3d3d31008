using Morvale.SpriteRenderer;
using ZP.Game.Common;

/// The members of a team that did well.
public sealed class UIMultiplayTeamView : Component
{
    public UIMultiplayTeamPlayerView[] playerViews = [];

    EntityMultiplayRankingTeam? teamInfo;

    public void Draw(EntityMultiplayRankingTeam team)
    {
        Object.Active = true;
        teamInfo = team;
        for (int i = 0; i < playerViews.Length; i++)
            if (i < team.teamPlayers?.Count) playerViews[i].Draw(team.teamPlayers[i], OnShowTeamPlayerInfo);
            else playerViews[i].Clear();
    }

    public void Clear()
    {
        Object.Active = false;
        teamInfo = null;
    }

    public void OnShowTeamPlayerInfo()
    {
        if (teamInfo?.teamPlayers is { } players) PopupManager.Instance.OpenPopup<PopupPlayerInformation>().Show(players);
    }
}

public sealed class UIMultiplayTeamPlayerView : Component
{
    /// None: the game's own drawings.
    public SpriteAtlas? thumbSprites;
    public Picture thumb;
    public Text txtNickname;

    /// Marks the player himself.
    public SceneObject meIcon;

    Action? onClick;

    /// The tables may have lost somebody whom the server still knows.
    public void Draw(EntityMultiplayRankingTeamPlayer player, Action onClick)
    {
        this.onClick = onClick;
        Object.Active = true;
        var patients = CharacterDataManager.Instance;
        thumb.Sprite = patients.ContainsObject(player.charId) ? (thumbSprites ?? SpriteAtlas.Art).GetSprite(patients.FindObject(player.charId).endingResource) : null;
        if (thumb.Sprite is { } sprite) (thumb.Object.Box!.Width, thumb.Object.Box.Height) = (sprite.Size.X, sprite.Size.Y);
        txtNickname.Value = player.playerProfile?.nickname ?? "";
        meIcon.Active = player.playerProfile?.publicId == TQRootV2.Instance.player.publicId;
    }

    public void Clear()
    {
        Object.Active = false;
        onClick = null;
    }

    public void OnClick() => onClick?.Invoke();
}
