// What the player's account asks of the screen and of services. A component that is one of these answers; without it all goes on as
// if nobody were there.

public interface IPopups
{
    static IPopups Instance => App.Current.Only<IPopups>() ?? Nobody.There;

    void OpenApiFail(string errorCode, Action? onConfirm = null) { }
}

public interface IToasts
{
    static IToasts Instance => App.Current.Only<IToasts>() ?? Nobody.There;

    void ToastMessage(ToastMessageType type, string text) { }
}

/// Shows what the player got.
public interface IRewardGettingLayer
{
    static IRewardGettingLayer Instance => App.Current.Only<IRewardGettingLayer>() ?? Nobody.There;

    /// UseTreatment: the balances on the screen rise only as the things land there.
    void Show(List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment) => onClose?.Invoke();

    /// What the player has just asked for: he need not ask again.
    void Collect(List<EntityItemActionResult>? rewards, Action? onClose) => Show(rewards, onClose, useTreatment: true);

    /// As a reward of this kind is shown.
    void Show(int byRewardId, List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment) => onClose?.Invoke();
}

public interface IRewardAds
{
    static IRewardAds Instance => App.Current.Only<IRewardAds>() ?? Nobody.There;

    /// Key: under it the time of the last one is remembered, if it is above 0. Without advertisements neither callback runs.
    void ShowRewardAd(int key, Action onRewarded, Action? onCanceled, params (string Name, string Value)[] trackingParams) { }
}

/// Reports what players do.
public interface IAttribution
{
    static IAttribution Instance => App.Current.Only<IAttribution>() ?? Nobody.There;

    void Report(string eventName, params (string Name, string Value)[] values) { }
}

sealed class Nobody : IPopups, IToasts, IRewardGettingLayer, IRewardAds, IAttribution
{
    public static readonly Nobody There = new();
}
