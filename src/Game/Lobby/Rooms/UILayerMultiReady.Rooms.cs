using System.Text;
using TQ.Purchase;
using ZP.Game.Common;

/// Its doors, and what they cost.
public sealed partial class UILayerMultiReady
{
    /// Of the preferences, with the player's public id behind it: he has read the help and wants no more of it.
    const string HelpRead = "DONT_SHOW_MULTI_HELP@";

    readonly StringBuilder modeCommentBuilder = new();

    static TQRoomManager Room => TQRoomManager.Instance!;

    static bool HasStamina => Player.HasCost(TQCostType.MultiStamina, -1, 1);

    public void JoinPublic()
    {
        if (publicRoomLockedObject.Active) return;
        if (HasStamina) Enter(MultiPlayRoomReq.PUBLIC, shownWard);
        else OpenStaminaPopup();
    }

    public void BlockJoinPublic() => PopupManager.Instance.OpenConfirm("COM49".GetML(), "MULTI_PUBLIC_CLOSED".GetML());

    public void MakePrivate()
    {
        if (HasStamina) Enter(MultiPlayRoomReq.CREATE, shownWard);
        else OpenStaminaPopup();
    }

    public void MakeFreePrivate() => Enter(MultiPlayRoomReq.CREATE_FREE, new TQMultiScenarioChecker(isFree: true).GetMultiPlayCampaignData(true));

    public void JoinPrivate()
    {
        if (HasStamina) AskForKey(isFree: false);
        else OpenStaminaPopup();
    }

    public void JoinFreeRoom() => AskForKey(isFree: true);

    public void OpenStaminaPopup()
    {
        int id = Root.constManager.GetInt("AD_MULTI_STAMINA_PRODUCT_COST_ID", 0);
        if (Player.shopProducts.GetProduct(PaymentType.Cost, id) == null) return;
        PopupManager.Instance.OpenPopup<PopupBuyProduct>().Show(PaymentType.Cost, id, static () => { }, (_, _) => ShowNotice(), () => CanBuyStamina(id));
    }

    public void ShowNotice()
    {
        PopupManager.Instance.OpenPopup<PopupContentNotice>().Show("COM67",
        [
            new("MULTI_HELP_TITLE".GetML(),
            [
                "MULTI_HELP02".GetML(), "MULTI_HELP03".GetML(), "MULTI_HELP04".GetML(), "MULTI_HELP05".GetML(),
                GenerateModeComment("MULTI_PUBLIC_TITLE".GetML(), "MULTI_PUBLIC_HELP01".GetML(), "MULTI_PUBLIC_HELP02".GetML()),
                GenerateModeComment("MULTI_PRIVATE_TITLE".GetML(), "MULTI_PRIVATE_HELP01".GetML(), "MULTI_PRIVATE_HELP02".GetML()),
                GenerateModeComment("MULTI_PRACTICE_TITLE".GetML(), "MULTI_PRACTICE_HELP01".GetML(), "MULTI_PRACTICE_HELP02".GetML(), "MULTI_PRACTICE_HELP03".GetML())
            ]),
            Section("MULTI_TICKET_HELP_TITLE", "MULTI_TICKET_HELP01", "MULTI_TICKET_HELP02")
        ]);
    }

    /// A heading, and numbered lines below it.
    public string GenerateModeComment(string title, params string[] lines)
    {
        modeCommentBuilder.Clear().Append("{H5}").Append(title).Append("{/H}\n");
        for (int i = 0; i < lines.Length; i++) modeCommentBuilder.Append($"{i + 1}) {lines[i]}\n");
        return modeCommentBuilder.ToString().Trim().GetReplaceML();
    }

    internal static UISectionViewData Section(string title, params string[] lines) => new(title.GetML(), lines.Select(static line => line.GetML()));

    static void Enter(MultiPlayRoomReq request, MultiPlayCampaignData? ward)
    {
        Room.isFreeRoom = request == MultiPlayRoomReq.CREATE_FREE;
        Room.selectedCampaignData = ward;
        Room.Initialization(request);
    }

    static void AskForKey(bool isFree)
    {
        Room.isFreeRoom = isFree;
        PopupManager.Instance.OpenPopup<PopupMultiJoinPrivateRoom>();
    }

    /// Only for those who have nothing left.
    static bool CanBuyStamina(int productId)
    {
        string? refusal = HasStamina ? "MULTI_ID_CARD_EXP03"
            : Player.shopProducts.GetProduct(PaymentType.Cost, productId) is not { IsSoldOut: false } ? "MULTI_TICKET_PURCHASE_IMPOSSIBLE_COMMENT" : null;
        if (refusal != null) ToastMessageManager.Instance.ToastMessage(ToastMessageType.WARNING, refusal.GetML());
        return refusal == null;
    }

    void ShowHelpOnce()
    {
        string read = HelpRead + Player.publicId;
        if (App.Preferences.Has(read)) return;
        PopupManager.Instance.OpenPopup<PopupContentNotice>().Show("COM67", [Section("MULTI_HELP_TITLE", "MULTI_MAIN_HELP01", "MULTI_MAIN_HELP02", "MULTI_MAIN_HELP03")], new()
        {
            label = "COM87".GetML(),
            onClosed = isOn =>
            {
                if (!isOn) return;
                App.Preferences.Set(read, "N");
                App.Preferences.Save();
            }
        });
    }
}
