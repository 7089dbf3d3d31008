using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

public sealed class PatientTests : LobbyStage
{
    readonly TQMainContentWithPlayerCharacter tab;

    public PatientTests()
    {
        foreach (var row in CharacterDataManager.Instance.GetAllObjects()) row.acquireType = row.id == 1003 ? CHARACTER_ACQUIRE_TYPE.NONE : CHARACTER_ACQUIRE_TYPE.DEFAULT;
        CostDataManager.Instance.Fill(new TQ.DataAsset.RawData.CostJsonData { costId = 0, slot = 1, costType = 1, costTypeValue = -1, amount = 50 });
        TQRootV2.Instance.StartOffline();
        TQRootV2.Instance.player.characters.Upsert(new() { characterId = 1001, level = 2 });
        tab = Open<UILayerMainContentCharacters>("tab-characters");
        tab.Show();
        hub.Screen.Wait(0.1);
        server.Answer = asked => server.Send(asked.Path, new ResponseCurrentCampaign { header = Header(), body = new() { currentCampaign = new() { maxCampaignId = 0, selectedCharacterId = 1001 } } });
    }

    PopupCharacterDetail Detail => (PopupCharacterDetail)Assert.Single(Popups.popupItems);

    UICharacterItem Row(int id) => tab.Object.All<UICharacterItem>().Single(row => row.GetData() is UICharacterData { _info: { } info } && info.id == id);

    [Fact]
    public void TheLastOneTouchedOpensAndCanBeChosen()
    {
        Assert.Equal([1000, 1001, 1002], tab.characterList.GetDatas()!.Cast<UICharacterData>().Select(static row => row._info!.id));
        Assert.Equal((true, false), (Row(1000).selected.Active, Row(1001).selected.Active));
        hub.Screen.Click(Row(1000).Object);
        hub.Screen.Wait(0.2);
        hub.Screen.Click(Row(1001).Object);
        hub.Screen.Wait(0.8);
        Assert.Equal("1001", Detail.txtName.Value);
        Detail.OnConfirm(true);
        Assert.Empty(Popups.popupItems);
        Assert.Equal((false, true), (Row(1000).selected.Active, Row(1001).selected.Active));
        Until(() => TQRootV2.Instance.player.currentCampaign.selectedCharacterId == 1001);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void WhoIsChosenAlreadyIsNoNewsForTheServer()
    {
        hub.Screen.Click(Row(1000).Object);
        hub.Screen.Wait(0.8);
        Assert.Equal(("CHAR_DETAIL_COMMENT4", false), (Detail.txtComment.Value, Detail.btnCancel.Active));
        Detail.OnConfirm(true);
        hub.Screen.Wait(0.2);
        Assert.Empty(server.Requests);
    }

    /// The player has closed everything meanwhile.
    [Fact]
    public void ALevelThatComesLateIsSeenInTheList()
    {
        DeckRows.Fill();
        TQRootV2.Instance.constManager.Setup([new() { Key = "COST_ID_RESET_CHARACTER_LV", Value = "2" }]);
        for (int level = 3; level <= 4; level++) SkillCardLevelDataManager.Instance.RegisterObject(new() { id = 1, level = level });
        CharacterSkillDataManager.Instance.Fill([.. ((int[])[3, 4]).Select(static level => new TQ.DataAsset.RawData.CharacterSkillJsonData { characterId = 1000, level = level, skillCardId = 1, nextCostId = 4 - level })]);
        int told = 0;
        Popups.OpenPopup<PopupCharacterDetail>().Show(PopupCharacterDetail.Mode.OWNED, 1000, 3, null, () => told++);
        server.Answer = asked => server.Send(asked.Path, new ResponseGameCharacter { header = Header(), body = new() { character = new() { characterId = 1000, level = 4 } } });
        Detail.OnLevelUp(true);
        ((PopupCharacterLevelUp)Popups.popupItems[^1]).OnConfirm(true);
        Popups.CloseAllPopup();
        Until(() => told == 2);
    }

    /// The answer comes late, and by then his night has begun.
    [Fact]
    public void WhoWentOnAloneSeesNoAdvertisement()
    {
        var ads = new NoAds();
        Popups.OpenPopup<PopupCharacterDetail>().Show(PopupCharacterDetail.Mode.RECOMMEND, 1002, 1, static _ => false, static () => { });
        server.Holds = true;
        Detail.OnConfirm(true);
        Until(() => !server.Requests.IsEmpty);
        Detail.OnCancel();
        server.Holds = false;
        hub.Screen.Wait(0.5);
        Assert.Equal(("campaign/trial/flag", 0), (Assert.Single(server.Requests).Path, ads.Wanted));
    }

    [Fact]
    public void StartingOverGivesBackWhatTheLevelsCost()
    {
        CostDataManager.Instance.Fill(new() { costId = 1, slot = 1, costType = 8, costTypeValue = -1, amount = 10 }, new() { costId = 2, slot = 1, costType = 1, costTypeValue = -1, amount = 3 });
        CharacterSkillDataManager.Instance.Fill([.. ((int[])[1, 2, 1, 1, 0]).Select(static (cost, i) => new TQ.DataAsset.RawData.CharacterSkillJsonData { characterId = 1000, level = i + 1, nextCostId = cost })]);
        Assert.Equal(["Chip 20", "Cash 3"], PopupCharacterDetail.GetRefunds(1000, 4).Select(static cost => $"{cost.type} {cost.amount}"));
        Assert.Equal(10, CharacterSkillDataManager.Instance.GetData(1000, 1)!.GetNextCost().amount);
        Assert.Empty(PopupCharacterDetail.GetRefunds(1000, 1));
    }
}
