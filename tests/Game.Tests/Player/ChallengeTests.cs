/*
 * Checks how a challenge loads its survivor list from a local server when the first reply is a
 * refusal and several callers wait for the next one. Refusals and callbacks go into one list of
 * events, so their order is tested along with the number of requests.
 */
using Game.Tests.Server;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Player;

public sealed class ChallengeTests : ServerStage
{
    /// The first request is refused. Who waited then is answered with the second, and nobody has to ask again after it.
    [Fact]
    public void WhoCameThroughIsAskedOnce()
    {
        var result = ResponseGameHeader.Result.Error;
        // The lambda reads result anew for each request, so changing the variable below turns
        // later replies into successes. The refused reply carries the same survivors.
        server.Answer = asked => server.Send(asked.Path, new ResponseChallengeSurvivor
        {
            header = { result = result }, body = { playerChallenge = new() { challengeId = 3, maxLevel = 2, survivors = [new() { level = 1, survivor = 40 }] } }
        });
        var (game, challenges) = (TQRootV2.Instance.serverApiManager.game, new TQPlayerChallenges());
        game.Connect(server.Address, 10);
        game.onServerFail += (_, _) => events.Add("refused");
        challenges.Set(new(), [new() { challengeId = 3, maxLevel = 2 }]);
        var challenge = challenges.Get(3)!;
        challenge.LoadSurvivorList(one => events.Add($"first {one.GetSurvivorCount(1)}"));
        Until(() => events.Count == 1);

        result = ResponseGameHeader.Result.Success;
        challenge.LoadSurvivorList(_ => events.Add("second"));
        challenge.LoadSurvivorList(_ => events.Add("third"));
        // Still 0: the 40 in the refused reply was not taken over, and the next reply has not been
        // handled yet.
        Assert.Equal(0, challenge.GetSurvivorCount(1));
        Until(() => events.Count == 4);
        // The list is loaded, so the callback runs within the call and needs no Until. Level 2 is
        // not in the list and counts 0.
        challenge.LoadSurvivorList(one => events.Add($"late {one.GetSurvivorCount(2)}"));
        Assert.Equal(["refused", "first 40", "second", "third", "late 0"], events);
        Assert.Equal(2, server.Requests.Count);
    }
}
