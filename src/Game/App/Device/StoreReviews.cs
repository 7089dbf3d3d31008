using ZP.Game.Common;

public enum ReviewError { None = 0, NotAvailable = 1 }

/// The store's service for ratings. It first gives information for one prompt, then shows the prompt.
public interface IStoreReviews
{
    ReviewOperation Request();
    ReviewOperation Launch(object? info);
}

public sealed class ReviewOperation : IPending
{
    public bool IsDone { get; private set; }
    public ReviewError Error { get; private set; }

    /// For the prompt.
    public object? Info { get; private set; }

    public ReviewOperation Finish(object? info) => Finish(ReviewError.None, info);

    public ReviewOperation Finish(ReviewError error, object? info = null)
    {
        (Error, Info, IsDone) = (error, info, true);
        return this;
    }
}

/// Where no store has such a service: a question that leads to the store's page.
public sealed class LocalReviews(Action openPage) : IStoreReviews
{
    public ReviewOperation Request() => new ReviewOperation().Finish(info: this);

    public ReviewOperation Launch(object? info)
    {
        var prompt = new ReviewOperation();
        if (info == null) return prompt.Finish(ReviewError.NotAvailable);
        PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), "REVIEW_MESSAGE".GetML(), () =>
        {
            openPage();
            prompt.Finish(ReviewError.None);
        }, () => prompt.Finish(ReviewError.None));
        return prompt;
    }
}
