namespace Servers;

public sealed partial class PlayerData
{
    /// Whom the next night is played with although he is not the player's, or 0.
    public int trialCharacterId;

    /// The last choice between two accounts, until the player makes it.
    public AccountOffer? offer;

    public sealed class AccountOffer
    {
        public int loginType;
        public string subject = "", otherAccount = "";

        /// Of the login that it was made to.
        public long loginTime;
    }
}
