namespace Servers;

/// What players decide about their account, their name, and the second reward of the day.
public sealed partial class GameServer
{
    /// Between two changes of a name.
    static readonly TimeSpan nicknameLock = TimeSpan.FromDays(7);

    string[] forbiddenWords = [];

    /// Lines of words between tabs, as the game has them. No name may contain one.
    public string ForbiddenWords { init => forbiddenWords = Nickname.ForbiddenWords(value); }

    void AddAccount()
    {
        Add<RequestPrivacy, ResponsePrivacy>(UpdatePrivacy);
        Add<RequestSignOff, ResponseSignOff>(DisableAccount);
        Add<RequestChangeNickname, ResponseChangeNickname>(ChangeNickname);
        AddFlag<RequestLoginRewardFlag, ResponseLoginRewardFlag>(Ads.Login, turn => MoreForLogin(turn));
        Add<RequestLoginRewardCost, ResponseLoginRewardCost>(RewardLoginAgain);
        AddLinks();
    }

    static ResponsePrivacy UpdatePrivacy(Turn turn, RequestPrivacy asked)
    {
        turn.Account.Consent(asked, turn.Time);
        turn.Accounts.Save(turn.Account);
        return new() { body = new() { privacy = turn.Account.privacy } };
    }

    ResponseSignOff DisableAccount(Turn turn)
    {
        Disable(turn.Account);
        return new();
    }

    /// Nobody plays it from now on, whoever does just now included.
    void Disable(Account account)
    {
        if (account.standing == Account.Standing.Good) account.standing = Account.Standing.Disabled;
        Accounts.Save(account);
        Sessions.End(account.id);
    }

    ResponseChangeNickname ChangeNickname(Turn turn, RequestChangeNickname asked)
    {
        var player = turn.Player;
        string name = asked.nickname.Trim();
        if (Nickname.FaultOf(name, text => Nickname.FindForbidden(forbiddenWords, text)) != null) throw new Refused(Refused.Invalid);
        if (name != player.nickname)
        {
            if (turn.Time < player.nicknameLockTime) throw new Refused("NICKNAME_LOCKED", ServerJson.Write(new EntityNicknameLocked { nicknameLockTime = player.nicknameLockTime }));
            (player.nickname, player.nicknameLockTime) = (name, turn.Time + (long)nicknameLock.TotalMilliseconds);
        }
        return new() { body = new() { nickname = name } };
    }

    ResponseLoginRewardCost RewardLoginAgain(Turn turn)
    {
        int reward = MoreForLogin(turn);
        turn.UseAd(Ads.Login);
        turn.Player.loginInfo.isAdRewardReceived = true;
        turn.Grant(reward);
        return new() { body = turn.Rewarded(new ResponseLoginRewardCost.Body { loginInfo = turn.Player.loginInfo }) };
    }

    /// What today's step of the roll call holds for whoever watches an advertisement.
    int MoreForLogin(Turn turn)
    {
        var login = turn.Player.loginInfo;
        if (login.isAdRewardReceived) throw new Refused("ALREADY_RECEIVED");
        return Tables.Find<LoginRewardJsonData>(row => row.tableType == login.tableType && row.step == login.currentRewardStep) is { adRewardId: > 0 } row ? row.adRewardId : throw new Refused(Refused.Invalid);
    }
}
