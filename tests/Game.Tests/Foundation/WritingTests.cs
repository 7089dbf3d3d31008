using ZP.Game.Common;

namespace Game.Tests;

public class WritingTests
{
    [Fact]
    public void WhoIsAskedForAKeyACodeOrANameWritesItAtOnce()
    {
        using var stage = new HubStage();
        var popups = PopupManager.Instance;
        foreach (var open in (ReadOnlySpan<Func<PopupItem>>)[popups.OpenPopup<PopupMultiJoinPrivateRoom>, popups.OpenPopup<PopupRecoveryAccount>, popups.OpenPopup<PopupChangeNickname>])
            Assert.True(open().Object.Find<TextField>()!.HasFocus);
    }
}
