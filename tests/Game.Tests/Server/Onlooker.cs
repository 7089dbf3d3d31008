/*
 * Records popups, toasts, rewards, advertisements and reports as lines of text in Notes, which a
 * test may replace with its own list to see them in order with other events. Nothing waits for a
 * player: an advertisement ends within the call, as WatchesAds says.
 */
namespace Game.Tests.Server;

/// Stands where the screen and the services are, and notes what they are asked.
sealed class Onlooker : Component, IPopups, IToasts, IRewardGettingLayer, IRewardAds, IAttribution
{
    public List<string> Notes = [];

    /// How an advertisement ends: watched, closed early, or not yet.
    public bool? WatchesAds = true;

    /// Of the rewards that are shown.
    public Action? Close;

    /// <summary>
    /// The confirmation is dropped, so whatever hangs on onConfirm does not run.
    /// </summary>
    public void OpenApiFail(string errorCode, Action? onConfirm) => Notes.Add($"popup {errorCode}");

    public void ToastMessage(ToastMessageType type, string text) => Notes.Add($"toast {type} {text}");

    public void Show(List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment) => Show("icons", rewards, onClose, useTreatment);

    public void Show(int byRewardId, List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment) => Show($"reward {byRewardId}", rewards, onClose, useTreatment);

    public void ShowRewardAd(int key, Action onRewarded, Action? onCanceled, params (string Name, string Value)[] trackingParams)
    {
        Notes.Add($"ad {key} {string.Join(' ', trackingParams)}");
        // With null neither callback runs, as if the advertisement were still playing.
        if (WatchesAds == true) onRewarded();
        else if (WatchesAds == false) onCanceled?.Invoke();
    }

    public void Report(string eventName, params (string Name, string Value)[] values) => Notes.Add($"{eventName} {string.Join(' ', values)}");

    void Show(string how, List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment)
    {
        // Two of item 3 for reward 8 read "reward 8: 2 x 3"; a null list reads as empty.
        Notes.Add($"{how}: {string.Join(' ', (rewards ?? []).Select(one => $"{one.amount} x {one.itemId}"))}{(useTreatment ? "" : " counted already")}");
        Close = onClose;
    }
}
