/// A row of faces for those who play, and one for the monsters.
public sealed partial class EtcUI
{
    /// The player's own icon against the others.
    const float OwnScale = 1.2f;

    readonly List<EtcUIPlayerIcon> playerIconList = [];

    /// None before the first time.
    List<EtcUIBossIcon>? bossIconList;

    public void ShakePortrait(int playerId)
    {
        if (Init) Find(playerId, activeOnly: true)?.Shake();
    }

    /// Nothing shows it.
    public void PortraitColorChange(int playerId) { }

    public void DrawAllyPortraitAlive(int playerId)
    {
        if (Init) Find(playerId)?.Alive();
    }

    public void DrawAllyPortraitDead(int playerId)
    {
        if (Init) Find(playerId)?.Dead();
    }

    /// Counts on the portrait that the monster shares with others.
    public void DrawEnemyPortraitDead(int unitId, int unitTemplateId)
    {
        if (!Init) return;
        int portrait = CharacterDataManager.Instance.FindObject(unitTemplateId).portraitGroup;
        if (bossIconList == null) DrawMonsters();
        bossIconList!.Find(icon => icon.unitTemplateId == portrait)?.AddKillCount();
    }

    public void UpdateKillCountUI()
    {
        if (!Init) return;
        foreach (var icon in playerIconList) icon.RefreshKillCount();
    }

    public void DrawEmoji(int playerId, int emojiId)
    {
        if (Init) Find(playerId)?.DrawEmoji(emojiId);
    }

    public void OpenPlayerInformation() => PopupManager.Instance.OpenPopup<PopupPlayerInformation>().Show(playerIconList);

    /// The player's own comes first.
    void DrawSides()
    {
        playerIconList.Clear();
        var room = IBattleRoom.Instance;
        if (room.Members.Count > 0)
            foreach (var member in room.Members) AddIcon(member.BattleID == room.BattleID).Draw(member);
        else
            foreach (var character in Battle?.GetAlivePlayerMainObjects() ?? [])
            {
                bool isOwn = character.ownedPlayerID == Battle!.MainPlayerID;
                AddIcon(isOwn).Draw(character, isOwn ? IBattleAccount.Current.EmblemId : -1);
            }
        HideRest(playerIconContainer, playerIconList.Count);
        playerIconList.Find(icon => icon.isMe)?.Object.Index = 0;
    }

    EtcUIPlayerIcon AddIcon(bool isOwn)
    {
        var icon = GetIcon(playerIconContainer, playerIconSample, playerIconList.Count);
        icon.Resize(isOwn ? OwnScale : 1);
        playerIconList.Add(icon);
        return icon;
    }

    void DrawMonsters()
    {
        bossIconList = [];
        foreach (var enemy in Battle?.GetUIEnemyData() ?? [])
        {
            var icon = GetIcon(bossIconContainer, bossIconSample, bossIconList.Count);
            icon.Draw(_battleMode, enemy);
            bossIconList.Add(icon);
        }
        HideRest(bossIconContainer, bossIconList.Count);
    }

    EtcUIPlayerIcon? Find(int playerId, bool activeOnly = false)
    {
        foreach (var icon in playerIconList)
            if (icon.ownedPlayerId == playerId && (!activeOnly || icon.Object.Active)) return icon;
        return null;
    }

    /// Those of an earlier time are used again.
    static T GetIcon<T>(SceneObject row, T sample, int index) where T : Component
    {
        var one = index < row.Children.Count ? row.Children[index] : sample.Object.Clone(row);
        one.Active = true;
        return one.Get<T>();
    }

    static void HideRest(SceneObject row, int count)
    {
        for (int i = count; i < row.Children.Count; i++) row.Children[i].Active = false;
    }
}
