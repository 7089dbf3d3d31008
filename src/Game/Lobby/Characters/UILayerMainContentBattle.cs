using Morvale.UI;
using ZP.Game.Common;

/// The tab from which the player goes into a battle: who goes, in which mode, and with which cards.
public sealed class UILayerMainContentBattle : TQMainContentWithPlayerCharacter
{
    const string ForChallenges = "CHALLENGE_ACCESSIBLE_CAMPAIGN_ID", ForRooms = "MULTIPLAY_ACCESSIBLE_CAMPAIGN_ID";

    public UIBattleStartButton btnCampaign;
    public SceneObject challengeLock;
    public UIBattleStartButton btnChallenge;
    public SceneObject multiLock;
    public UIBattleStartButton btnMultiplay;

    /// On a mode that is open and was never played.
    public SceneObject? newChallenges, newRooms;

    /// The deck, which belongs to rooms.
    public SceneObject skillCardView;

    /// In its place until then: how many cards come along, or where they are chosen.
    public SceneObject? deckHint;
    public Text? txtDeckHint;
    public MVAtlasLabel txtPresetNo;
    public MVList skillCardList;
    public Event onMoveToSkillCard = new();

    /// The deck that the server knows; -1 while it knows all.
    int _originalSelectedPresetId = -1;
    readonly List<object> skillCardDatas = [];

    /// Of two modes that are touched one right after the other, only the second opens.
    protected override void Created()
    {
        base.Created();
        foreach (var button in (ReadOnlySpan<UIBattleStartButton>)[btnCampaign, btnChallenge, btnMultiplay]) button.onStartPlay += OnInitEnterButtons;
    }

    public override void Show()
    {
        base.Show();
        if (_owner is not { } player) return;
        _originalSelectedPresetId = player.skillCardDeckPresets.currentPresetId;
        InitButtons();
        bool hasChallenges = HasCalls(player), hasRooms = HasRooms(player);
        (btnChallenge.active, challengeLock.Active) = (hasChallenges, !hasChallenges);
        newChallenges?.Active = hasChallenges && player.challenges.GetAllItems().Count == 0;
        (btnMultiplay.active, multiLock.Active) = (hasRooms, !hasRooms);
        newRooms?.Active = hasRooms && !TQPlayerLocalSavedDataSet.GetInstance().HasSeenOpening(TQMainScene.Rooms);
        skillCardView.Active = hasRooms;
        deckHint?.Active = !hasRooms && player.newbieLevel > 1;
        int cards = player.skillCardDeckPresets.CurrentPreset.GetSkillCards().Count;
        txtDeckHint?.Value = cards > 0 ? "MODE_DECK_CARDS".GetML($"{cards}") : "MODE_DECK_HINT".GetML();
    }

    public override void Hide()
    {
        SyncPreset(null);
        base.Hide();
    }

    public override void Draw()
    {
        base.Draw();
        if (characterList.GetDatas() is not { } rows) return;
        int chosen = rows.FindIndex(static row => row is UICharacterData { isSelected: true });
        if (chosen > 0)
        {
            characterList.SetCurrentFirstRenderItemIndex(chosen - 1);
            characterList.horizontalNormalizedPosition += 1f / rows.Count;
        }
        DrawSkillCardView();
    }

    /// Tells the server which deck the player took, if he took another one.
    public void SyncPreset(Action? onComplete)
    {
        int known = _originalSelectedPresetId;
        _originalSelectedPresetId = -1;
        if (known <= 0 || _owner is not { } player || player.skillCardDeckPresets.currentPresetId == known)
        {
            onComplete?.Invoke();
            return;
        }
        int chosen = player.skillCardDeckPresets.currentPresetId;
        TQRootV2.Instance.serverApiManager.game.SkillCardChangeDeck(chosen, _ =>
        {
            Log.Info($"덱 프리셋 변경 완료: {chosen}");
            onComplete?.Invoke();
        });
    }

    /// Round and round.
    public void OnSwitchPreset()
    {
        var decks = _owner!.skillCardDeckPresets;
        if (decks.presetCount <= 1) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "ONLY_DECK".GetML());
        var next = decks.GetOrDefault(decks.currentPresetId % Math.Max(1, decks.presetCount) + 1);
        decks.UpdatePresetId(next.presetId);
        DrawSkillCardView();
    }

    public void OnSelectSkillCard(MVListBase<object> list, MVListItemBase<object>? row)
    {
        if (row?.GetData() is not UIPlayerSkillCardSimpleData data) return;
        if (data.skillCard is { } card)
            PopupManager.Instance.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, card, data.preset, isChanged =>
            {
                if (isChanged) DrawSkillCardView();
            }).HideEquippedButton();
        else PopupManager.Instance.OpenConfirm("MENU_CARD".GetML(), "COM207".GetML(), () => SyncPreset(onMoveToSkillCard.Raise), static () => { });
    }

    public static bool HasCalls(TQPlayer player) => IsOpen(player, ForChallenges);

    public static bool HasRooms(TQPlayer player) => IsOpen(player, ForRooms);

    public void OnInitEnterButtons() => InitButtons();

    public void OnInvalideChallenge() => TellWhatOpens(ForChallenges, "CHALLENGE_INVALID_CAMP_ID");

    public void OnInvalideMultyplay() => TellWhatOpens(ForRooms, "MULTIPLAY_INVALID_CAMP_ID");

    void InitButtons()
    {
        btnCampaign.Init();
        btnChallenge.Init();
        btnMultiplay.Init();
    }

    void DrawSkillCardView()
    {
        if (_owner is not { } player) return;
        var (decks, preset) = (player.skillCardDeckPresets, player.skillCardDeckPresets.CurrentPreset);
        txtPresetNo.text = $"{preset.presetId}";
        skillCardDatas.Clear();
        for (int slot = 1; slot <= SkillCardDeckSlotDataManager.Instance.MaxSlotCount; slot++)
            skillCardDatas.Add(new UIPlayerSkillCardSimpleData(preset, preset.GetSkillCard(slot), slot > decks.slotCount));
        skillCardList.SetData(skillCardDatas);
    }

    void TellWhatOpens(string constant, string text)
    {
        if (IsOpen(_owner!, constant)) return;
        int needed = TQRootV2.Instance.constManager.GetInt(constant, 0);
        PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), text.GetML($"{CampaignDataManager.Instance.FindObject(needed).GetStageNo()}"));
    }

    static bool IsOpen(TQPlayer player, string constant) => player.currentCampaign.maxCampaignId >= TQRootV2.Instance.constManager.GetInt(constant, 0);
}
