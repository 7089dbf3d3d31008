/// Whose character it is, or who lies in the bed.
public class BattleObjectUIProfile : Component
{
    int unitID, emblemID = -1;
    string nickname = "";
    BattleObjectHUDProxy? hudProxy;

    public bool IsShown { get; private set; }
    public bool OwnerDied { get; private set; }

    /// <summary>
    /// Looks up the proxy on first use and keeps it. Reading its proxy makes the HUD if there is
    /// none yet, so this is null where no effect layer exists, and callers then do nothing.
    /// </summary>
    BattleObjectHUD? Hud => (hudProxy ??= Object.FindAbove<BattleObjectHUDProxy>())?.proxy;

    public void Setup(int unitTemplateId, string nickName, int emblemId)
    {
        unitID = unitTemplateId;
        nickname = nickName;
        emblemID = emblemId;
        IsShown = true;
        OwnerDied = false;
        Draw();
    }

    public int GetProfileUnitID() => unitID;
    public string GetNickname() => nickname;
    public int GetEmblemID() => emblemID;

    public void HideProfile()
    {
        // Asks for the HUD only if a profile is up: otherwise the question itself would make one
        // just to hide it.
        if (IsShown) Hud?.HideProfile();
        IsShown = false;
    }

    public void OwnerDieUpdate()
    {
        // Kept even while no profile is shown. A later Setup clears it again.
        OwnerDied = true;
        if (IsShown) Draw();
    }

    void Draw() => Hud?.SetupProfile(unitID, nickname, emblemID, OwnerDied);
}
