using TQ.Ads;

/// Takes its object away where there are no advertisements.
public sealed class UIDeactivateByADStatus : Component
{
    protected override void Started() => Run(Decide());

    Steps Decide()
    {
        TQAdManager? ads;
        while ((ads = App.Only<TQRootV2>()?.adManager) is not { status: TQAdManager.Status.COMPLETE }) yield return Wait.Frame;
        if (ads.isDisabled) Object.Active = false;
    }
}
