namespace Game.Tests;

public sealed class PreviewTests : IDisposable
{
    /// Knows its stage and nothing else.
    sealed class Stage : Battle
    {
        public Stage Of(CampaignBasicData row)
        {
            CampaignData = row;
            return this;
        }
    }

    sealed class Interface : Component, IBattleUI
    {
        public Battle? linkedBattle { get; set; }
    }

    sealed class Room : Component, IBattleRoom
    {
        public MultiPlayCampaignData? selectedCampaignData { get; } = new() { playTimeSec = 3725 };
        public IReadOnlyList<RoomMember> Members { get; } = [new("Ann", BenchRows.Patient, 4, -1), new("Bo", BenchRows.Patient, 12, 3), new("Cy", BenchRows.Patient, 1, -1)];
    }

    readonly Screen screen = new();
    readonly BattlePreviewUILayerV2 preview;
    int ended;

    public PreviewTests()
    {
        BenchRows.Fill();
        BenchRows.Fill(ItemDataManager.Instance, [new ItemData { id = 1, itemType = ITEM_TYPE.EMBLEM, itemTypeValue = 3, iconResource = "emblem" }]);
        preview = screen.Show("battle-preview").Get<BattlePreviewUILayerV2>();
    }

    public void Dispose() => screen.Dispose();

    void Show(BattleMode mode, CampaignBasicData? stage = null)
    {
        if (stage != null) new SceneObject("ui").Add<Interface>().linkedBattle = new SceneObject("battle").Add<Stage>().Of(stage);
        preview.ShowPreview(mode, () => ended++);
    }

    string Intros => $"{preview.modeCampaign.Object.Active} {preview.modeMultiplay.Object.Active} {preview.modeChallenge.Object.Active}";

    /// Or the battle would be paused before it was seen.
    [Fact]
    public void TheBackKeyTakesTheAnnouncementAwayAndNothingElse()
    {
        Assert.False(preview.OnBackKey());
        Show(BattleMode.CAMPAIGN, new CampaignData { id = 7, mode = CampaignBasicData.Mode.CAMPAIGN, playTimeSec = -1, mainBossId = BenchRows.Monster });
        Assert.False(preview.modeCampaign.facts.Active); // it takes as long as it takes
        screen.Wait(0.3);
        Assert.True(preview.OnBackKey());
        screen.Wait(0.5);
        Assert.Equal((1, false), (ended, preview.OnBackKey()));
    }

    [Fact]
    public void ANightIsAnnouncedWithWhoComes()
    {
        var night = new CampaignData { id = 7, stageNo = 7, mode = CampaignBasicData.Mode.CAMPAIGN, playTimeSec = 185, mainBossId = BenchRows.Monster };
        CharacterDataManager.Instance.FindObject(BenchRows.Shooter).portraitGroup = 5;
        night.spawnData.AddRange([new() { enemyId = BenchRows.Monster, spawnCount = 1 }, new() { enemyId = BenchRows.Shooter, spawnCount = 2 }, new() { enemyId = BenchRows.Shooter, spawnCount = 4 }]);
        Show(BattleMode.CAMPAIGN, night);
        Assert.Equal(("True False False", "7", "03", "05"), (Intros, preview.campaignTxtDay.text, preview.campaignTxtMin.Value, preview.campaignTxtSec.Value));
        var face = Assert.Single(preview.modeCampaign.Object.All<PreviewFace>());
        Assert.Equal((true, "x6"), (face.countTag.Active, face.txtCount.Value));
        screen.Wait(2.5);
        Assert.Equal((0, true), (ended, preview.Object.Active));
        screen.Wait(0.2);
        Assert.Equal((1, false), (ended, preview.Object.Active));
    }

    [Fact]
    public void ATouchOrAStepSkipsIt()
    {
        var night = new CampaignData { mode = CampaignBasicData.Mode.CAMPAIGN };
        Show(BattleMode.CAMPAIGN, night);
        screen.Wait(0.5);
        screen.App.Pointer.Press(new(360, 640));
        screen.Wait(0.35);
        Assert.Equal(1, ended);
        preview.ShowPreview(BattleMode.CAMPAIGN, () => ended++);
        screen.App.Keys.HostDown(Key.Left);
        screen.Wait(0.35);
        Assert.Equal(2, ended);
    }

    [Fact]
    public void ATutorialBeginsWithoutIntroAndCanBeTouched()
    {
        Show(BattleMode.CAMPAIGN, new CampaignData { stageNo = 1, mode = CampaignBasicData.Mode.TUTORIAL });
        screen.App.Pointer.Move(new(360, 640));
        screen.Wait(3);
        Assert.Equal(("False False False", "", 0), (Intros, preview.campaignTxtDay.text, ended));
        Assert.Empty(screen.App.Pointer.Under);
    }

    [Fact]
    public void AChallengeTellsItsLevelAndWhatItIsAbout()
    {
        BenchRows.Fill(ChallengeModeDataManager.Instance, [new ChallengeModeData { id = 2, locStageName = "NAME", locBattleComment = "COMMENT" }]);
        Show(BattleMode.MISSION, new ChallengeData { id = 2, level = 3 });
        Assert.Equal(("False False True", "3", "COMMENT"), (Intros, preview.challengeTxtLevel.text, preview.challengeTxtComment.Value));
    }

    [Fact]
    public void ARoomShowsWhoPlays()
    {
        new SceneObject("room").Add<Room>();
        Show(BattleMode.MULTIPLAY | BattleMode.COLLECT);
        var icons = preview.playerIconListContainer.Children.Select(one => one.Get<BattlePreviewPlayerIcon>()).ToArray();
        Assert.Equal(["Ann Lv.4 False", "Bo Lv.12 True", "Cy Lv.1 False"], icons.Select(one => $"{one.txtNickname.Value} {one.txtLv.Value} {one.emblemImage.Object.Active}"));
        Assert.Equal(("False True False", "02", "05"), (Intros, preview.multiplayTxtMin.Value, preview.multiplayTxtSec.Value));
        Show(BattleMode.MULTIPLAY);
        Assert.Equal(3, preview.playerIconListContainer.Children.Count);
    }
}
