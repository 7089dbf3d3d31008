/// A row of faces for those who play, and one for the monsters.
public sealed partial class EtcUI
{
    /// The player's own icon against the others.
    const float OwnScale = 1.2f;

    /// From so many monsters on their icons are smaller, by so much.
    const int Crowd = 5;
    const float CrowdScale = 0.88f;

    /// Units that stay free around and between both rows.
    const float Edges = 20;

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

    /// The player's own comes first, also where somebody else opened the room.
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
        HideRest<EtcUIPlayerIcon>(playerIconContainer, playerIconList.Count);
        int own = playerIconList.FindIndex(icon => icon.isMe);
        if (own < 0) return;
        var mine = playerIconList[own];
        playerIconList.RemoveAt(own);
        playerIconList.Insert(0, mine);
        mine.Object.Index = 0;
        lifeUI?.Object.Index = 0;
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
        foreach (var icon in bossIconList) icon.Resize(bossIconList.Count < Crowd ? 1 : CrowdScale);
        HideRest<EtcUIBossIcon>(bossIconContainer, bossIconList.Count);
    }

    /// They stand beside the patients, or below where both do not fit.
    public void SeatMonsters()
    {
        if (bossIconList == null || !Object.ActiveInTree) return;
        foreach (var icon in playerIconList) icon.Fit(); // the window may have another form by now
        var place = playerIconContainer.Box!.Size.X + bossIconContainer.Box!.Size.X + Edges > Object.Box!.Size.X ? monstersBelow : monstersBeside;
        if (bossIconContainer.Parent != place) bossIconContainer.MoveUnder(place, keepWorldPlace: false);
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
        var icon = IconsOf<T>(row).ElementAtOrDefault(index) ?? sample.Object.Clone(row).Get<T>();
        icon.Object.Active = true;
        return icon;
    }

    static void HideRest<T>(SceneObject row, int count) where T : Component
    {
        foreach (var icon in IconsOf<T>(row).Skip(count)) icon.Object.Active = false;
    }

    /// Others may stand among them.
    static IEnumerable<T> IconsOf<T>(SceneObject row) where T : Component => row.Children.Select(static one => one.Own<T>()).OfType<T>();
}
