/// Two prices that share one long press.
public sealed class TestUICostButtonLongTouch : Component
{
    const int Last = 30;

    public UICostButton costButton;
    public UICostButtonV2 costButtonV2;

    protected override void Started()
    {
        var press = new UILongTouchDelegator
        {
            onReady = static () => Log.Info("OnReady()"), onStarted = static () => Log.Info("OnStarted()"), onStopped = static () => Log.Info("OnStopped()"),
            onTick = static tick =>
            {
                Log.Info($"OnTick() {tick}");
                // False up to tick 29, true from 30 on.
                return tick >= Last;
            }
        };
        // Both buttons get the same object, so their presses run the same callbacks and the log
        // doesn't tell which button was held.
        costButton.longTouchDelegator = costButtonV2.longTouchDelegator = press;
        costButton.Draw(TQCostType.Free, 0);
        costButtonV2.Draw("Hold", TQCostType.Free, 0);
    }

    /// <summary>
    /// Written on a click whatever active says, so that clicks can be told from long presses in the
    /// log.
    /// </summary>
    public void OnClick(bool active) => Log.Info("OnClick()");
}
