using Morvale.Net;

/// Whose turn it is among the shared wards: by the server's clock, and so the same for all players. Each day begins with the first.
public sealed class TQMultiScenarioChecker
{
    List<MultiPlayCampaignData>? rotationList;

    public TQMultiScenarioChecker(bool isFree) => RotationListSetting(isFree);

    /// Seconds of a turn. 0: there are none, and the first ward stays.
    static int Turn => Math.Max(0, TQRootV2.Instance.constManager.GetInt("MULTI_ROTATION_TIME_SEC", 0));

    /// The first call decides for which rooms it is.
    public void RotationListSetting(bool isFreeRoom) =>
        rotationList ??= [.. MultiPlayCampaignDataManager.Instance.GetAllObjects().Where(ward => isFreeRoom ? !ward.practiceHide : ward.mapRotation >= 0).OrderBy(static ward => ward.mapRotation)];

    /// None where no ward takes part.
    public MultiPlayCampaignData? GetMultiPlayCampaignData(bool isFreeRoom)
    {
        RotationListSetting(isFreeRoom);
        return rotationList is { Count: > 0 } wards ? wards[TurnOf(TimeOfDay(0)) % wards.Count] : null;
    }

    public MultiPlayCampaignData GetNextData(MultiPlayCampaignData ward) => rotationList![(rotationList.IndexOf(ward) + 1) % rotationList.Count];

    public MultiPlayCampaignData GetPrevData(MultiPlayCampaignData ward) =>
        rotationList![(Math.Max(0, rotationList.IndexOf(ward)) + rotationList.Count - 1) % rotationList.Count];

    /// Seconds until the present turn ends, counted from so many seconds from now. The day's last turn may end after midnight.
    public double GetChangeMapRemainTime(double offsetTime)
    {
        double now = TimeOfDay(offsetTime);
        return Turn * (TurnOf(now) + 1) - now;
    }

    public void Dispose() => rotationList?.Clear();

    static int TurnOf(double second) => Turn == 0 ? 0 : (int)second / Turn;

    static double TimeOfDay(double offset) => (DateTime.UnixEpoch.AddSeconds(MVServerTimeManager.Instance.ServerTimeSec + offset)).TimeOfDay.TotalSeconds;
}
