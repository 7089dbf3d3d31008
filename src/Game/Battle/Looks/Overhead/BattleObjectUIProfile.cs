/// Whose character it is, or who lies in the bed.
public class BattleObjectUIProfile : Component
{
    int unitID, emblemID = -1;
    string nickname = "";

    public bool IsShown { get; private set; }
    public bool OwnerDied { get; private set; }

    public void Setup(int unitTemplateId, string nickName, int emblemId) =>
        (unitID, nickname, emblemID, IsShown, OwnerDied) = (unitTemplateId, nickName, emblemId, true, false);

    public int GetProfileUnitID() => unitID;
    public string GetNickname() => nickname;
    public int GetEmblemID() => emblemID;
    public void HideProfile() => IsShown = false;
    public void OwnerDieUpdate() => OwnerDied = true;
}
