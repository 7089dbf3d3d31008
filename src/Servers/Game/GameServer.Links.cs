namespace Servers;

/// An account gets a sign-in, so that it outlives its device.
public sealed partial class GameServer
{
    void AddLinks()
    {
        Add<RequestLinkFirebase, ResponseLinkFirebase>(LinkSignIn);
        Add<RequestLinkFirebaseSwitch, ResponseLinkFirebaseSwitch>(ChooseAccount);
    }

    /// When another account has the sign-in already, the player chooses between the two.
    ResponseLinkFirebase LinkSignIn(Turn turn, RequestLinkFirebase asked)
    {
        var (account, type) = (turn.Account, asked.loginType);
        if (Identity?.Verify(asked.idToken, turn.Now) is not { } who || who.LoginType != type
            || account.identities.GetValueOrDefault(type, who.Subject) != who.Subject) throw new Refused(Refused.Invalid);
        var other = Accounts.OfIdentity(type, who.Subject);
        bool isTaken = other is { standing: not Account.Standing.Disabled } && other.id != account.id;
        turn.Player.offer = isTaken ? new() { loginType = type, subject = who.Subject, otherAccount = other!.id, loginTime = account.lastLoginTime } : null;
        if (isTaken) return new() { body = new() { loginType = type, isLinkSuccessful = true, linkedAccount = Tell(other!), currentAccount = Tell(account) } };

        Accounts.Link(account, type, who.Subject);
        return new() { body = new() { loginType = type } };
    }

    /// Only between the two that were offered since this login, and once.
    ResponseLinkFirebaseSwitch ChooseAccount(Turn turn, RequestLinkFirebaseSwitch asked)
    {
        var (account, offer) = (turn.Account, turn.Player.offer);
        string alive = asked.selectedAccountIdWillBeAlive, disabled = asked.notSelectedAccountIdWillBeDisabled;
        if (offer == null || offer.loginTime != account.lastLoginTime || asked.loginType != offer.loginType
            || (alive, disabled) != (account.id, offer.otherAccount) && (alive, disabled) != (offer.otherAccount, account.id)) throw new Refused(Refused.Invalid);
        turn.Player.offer = null;
        if (alive == account.id) Accounts.Link(account, offer.loginType, offer.subject);
        Disable(Accounts.Find(disabled) ?? throw new Refused(Refused.Invalid));
        return new() { body = new() { aliveAccountId = alive, disabledAccountId = disabled } };
    }

    static ResponseLinkFirebase.LinkedGameAccount Tell(Account account) => new() { accountId = account.id, recentAccessedTime = account.lastLoginTime };
}
