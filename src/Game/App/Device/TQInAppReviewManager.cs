/// Asks for a rating, in the game where the store can do that, else on the store's page.
public sealed class TQInAppReviewManager : Component
{
    IStoreReviews? _reviewManager;

    /// For one prompt.
    object? _playReviewInfo;

    Step? requesting;
    TQRootV2 _parent = null!;

    /// The store's own, where there is one.
    internal IStoreReviews Reviews { get => _reviewManager ??= new LocalReviews(DirectlyOpen); set => _reviewManager = value; }

    public void RateAndReview(TQRootV2 parent)
    {
        _parent = parent;
        parent.Log("[TQInAppReviewManager] RateAndReview();");
        Run(LaunchReview());
    }

    public void DirectlyOpen()
    {
        _parent.Log("[TQInAppReviewManager] DirectlyOpen()");
        Browser.Open(_parent.settings.sharedInfo.playStoreURL);
    }

    Steps LaunchReview()
    {
        if (_playReviewInfo == null)
        {
            requesting?.Stop();
            yield return requesting = Run(RequestReview(force: true));
        }
        var launch = Reviews.Launch(_playReviewInfo);
        yield return Wait.For(launch);
        _playReviewInfo = null;
        _parent.Log($"[TQInAppReviewManager] launchFlowOperation.Error: {launch.Error}");
        if (launch.Error != ReviewError.None) DirectlyOpen();
    }

    /// Force: without an answer the store's page opens at once.
    Steps RequestReview(bool force)
    {
        var request = Reviews.Request();
        yield return Wait.For(request);
        _parent.Log($"[TQInAppReviewManager] requestFlowOperation.Error: {request.Error}");
        if (request.Error == ReviewError.None) _playReviewInfo = request.Info;
        else if (force) DirectlyOpen();
    }
}
