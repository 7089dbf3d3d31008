using Morvale.UI;
using ZP.Game.Common;

/// The ranks of each shared ward, its best team, and how the player's own did.
public sealed class PopupMultiplayRankingV2 : PopupItem, UIMultiplayRankingV2BadgeProvider
{
    public List<UIMultiplayRankingV2BadgeStyle> badgeStyles = [];

    public MVToggleGroup tabMenu;

    /// Copied for each ward.
    public MVToggle tabMenuButtonSample;

    public Text txtMapName, txtMapNameShadow;
    public UIBattlePlayTypeTagView battlePlayTypeTagView;

    /// The best team of all.
    public SceneObject topTeamHeader, btnTopTeamDetail;
    public MVAtlasLabel topTeamKillCount;
    public UIMultiplayTeamView topRankers;

    /// The player's best, or that there is none.
    public SceneObject myInfoEmptyNoti, myInfo;
    public Picture badge;
    public MVAtlasLabel badgeLabel;
    public Picture labelClass;
    public Text txtKillCount;

    public TQBadgeView badgeView;
    public SceneObject? listItemSample;
    public MVList list;

    int multiPlayId;
    TQPlayerMultiplayRanking? playerInfo;
    TQPlayerMultiplayServerRanking serverInfo;
    List<MultiPlayCampaignData> mapList = [];

    static TQPlayerMultiplayRankings Rankings => TQRootV2.Instance.player.multiPlayRankings;

    public override void Init()
    {
        listItemSample?.Active = false;
        tabMenuButtonSample.Object.Active = false;
        mapList = [.. MultiPlayCampaignDataManager.Instance.GetAllObjects().OrderBy(static ward => ward.mapRotation)];
        foreach (var ward in mapList)
        {
            var tab = tabMenuButtonSample.Object.Clone(tabMenu.Object);
            tab.Active = true;
            var toggle = tab.Get<MVToggle>();
            toggle.key = "";
            toggle.SetText(false, $"#{ward.stageNo}");
            Mark(tab.Find<TQBadgeView>(inactiveToo: true)!, ward.id);
        }
        tabMenu.Reload();
        tabMenu.SetSelectedIndex(0);
    }

    /// -1: the first ward.
    public void Show(int multiPlayId)
    {
        this.multiPlayId = multiPlayId == -1 ? mapList[0].id : multiPlayId;
        Draw(false);
        serverInfo.LoadRanking(loaded =>
        {
            if (!IsGone && loaded == serverInfo) Draw(true);
        });
    }

    public void Draw(bool positionKeep)
    {
        (playerInfo, serverInfo) = (Rankings.Get(multiPlayId), Rankings.GetServerRanking(multiPlayId));
        var ward = MultiPlayCampaignDataManager.Instance.FindObject(multiPlayId);
        txtMapName.Value = txtMapNameShadow.Value = ward.GetStageName();
        battlePlayTypeTagView.Draw(ward);
        DrawTopTeam(serverInfo.GetTopTeam());
        DrawMine();
        List<MultiplayRankData> ranks = [.. MultiplayRankDataManager.Instance.FindObjects(multiPlayId)?.Values ?? Enumerable.Empty<MultiplayRankData>()];
        List<PopupMultiplayRankingV2Data> rows = [.. ranks.Select((rank, i) => new PopupMultiplayRankingV2Data(this, rank, i + 1 < ranks.Count ? ranks[i + 1] : null)).Reverse()];
        if (positionKeep) list.SetDataWithPositionKeep([.. rows]);
        else list.SetData([.. rows]);
        if (rows.FindIndex(static row => row.isMyRank) is >= 0 and var mine) list.ScrollTo(mine);
        UpdateShowRewardInfoButton();
    }

    public UIMultiplayRankingV2BadgeStyle FindBadgeStyle(int rank) => badgeStyles.Find(style => style.rank == rank) ?? badgeStyles[0];

    public void UpdateShowRewardInfoButton()
    {
        bool hasReward = Rankings.Get(multiPlayId) is { } mine && (mine.isRewardable || mine.isFirstRewardable);
        if (hasReward) Mark(badgeView, multiPlayId);
        badgeView.active = hasReward;
    }

    public void OnShowRewardInfo() => PopupManager.Instance.OpenPopup<PopupMultiplayRankingRewardV2>().Show(list.GetDatas()!, UpdateShowRewardInfoButton);

    public void OnSelectTabMenu(int index) => Show(mapList[index].id);

    public override void OnClose() => base.OnClose();

    void DrawTopTeam(EntityMultiplayRankingTeam? team)
    {
        topTeamHeader.Active = btnTopTeamDetail.Active = team != null;
        if (team == null)
        {
            topRankers.Clear();
            return;
        }
        topTeamKillCount.Draw($"{team.score}");
        topRankers.Draw(team);
    }

    void DrawMine()
    {
        myInfoEmptyNoti.Active = playerInfo == null;
        myInfo.Active = playerInfo != null;
        if (playerInfo == null) return;
        txtKillCount.Value = $"{playerInfo.teamScoreMax}";
        var style = FindBadgeStyle(playerInfo.currentTeamRank);
        badge.Sprite = style.icon;
        badgeLabel.Draw(style.rankLabel);
        labelClass.Colour = style.color;
    }

    static void Mark(TQBadgeView view, int ward)
    {
        view.SetValue(TQBadgeType.MULTIPLAY_RANKING_REWARDABLE, ward);
        view.SetValue(TQBadgeType.MULTIPLAY_RANKING_FIRST_REWARDABLE, ward);
    }
}

public sealed class PopupMultiplayRankingV2Item : RankRow
{
    public override void DrawItem(bool selected)
    {
        var row = (PopupMultiplayRankingV2Data)_data!;
        badge.Sprite = row.Style.icon;
        badgeLabel.Draw(row.Style.rankLabel);
        labelClass.Colour = row.Style.color;
        Show(row.startScore, row.startScore < row.endScore ? $"~ {row.endScore}" : "~", ((long)row.playerCount).GetKMBTString(LongestNumber), row.isMyRank);
    }
}
