namespace Servers;

public sealed partial class Turn
{
    /// Each letter comes once in its season.
    partial void SendLetters()
    {
        foreach (var one in server.Rules.Mailings)
        {
            if (one.At(Time) is not { } span || !span.Holds(Time) || player.letters.GetValueOrDefault(one.id, -1) == span.Number) continue;
            player.letters[one.id] = span.Number;
            SendMail(new()
            {
                hasReward = one.rewardId > 0, rewardId = one.rewardId, titleTemplate = one.locTitle, contentTemplate = one.locContent, senderName = "Morvale",
                hasExpireTime = one.kept > 0, expireTime = one.kept > 0 ? Time + one.kept * TimeSpan.MillisecondsPerDay : 0
            });
        }
    }
}
