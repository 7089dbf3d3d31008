/*
 * Keeps one battle result as JSON beside the mode that says which class to read it back as. Update
 * writes both and saves, Reset stores the empty state the same way, and ResultParam builds a fresh
 * object on each read, so changing that object does not alter what is stored.
 */
using System.Text.Json;
using Morvale.IO;

namespace TQ.Player;

/// How a player's last battle went, while the server does not know it.
public sealed class TQPlayerLocalSavedDataSetBattleResultParam()
    : MVLocalDataManagerDataSet<TQPlayerLocalSavedDataSetBattleResultParam>("TQPlayerLocalSavedDataSetBattleResultParam", 1)
{
    [Saved] bool isEmpty;
    [Saved] BattleMode battleMode;
    [Saved] string resultParamJson = "";

    /// A new one each time. None where there is none, or none that this version can read.
    public PopupBattleResultParam? ResultParam
    {
        get
        {
            if (isEmpty) return null;
            try
            {
                var result = Read();
                result?.OnPostDeserialize();
                return result;
            }
            catch (JsonException error)
            {
                // The stored text stays, so the next read tries again. Exceptions of other kinds
                // reach the caller.
                Log.Error("How the last battle went cannot be read", error);
                return null;
            }
        }
    }

    protected override string? playerId => TQRootV2.Instance.player.publicId is { Length: > 0 } id ? id : null;

    protected override void Write(TQPlayerLocalSavedDataSetBattleResultParam from) =>
        (isEmpty, battleMode, resultParamJson) = (from.isEmpty, from.battleMode, from.resultParamJson);

    /// <summary>
    /// With isEmpty set, ResultParam returns before it looks at the mode, so CAMPAIGN means nothing
    /// here.
    /// </summary>
    protected override void Clear() => (isEmpty, battleMode, resultParamJson) = (true, BattleMode.CAMPAIGN, "");

    /// Battles that still run tell it every other second.
    public void Update(PopupBattleResultParam? result)
    {
        if (result == null) Clear();
        else
        {
            // Has to run before Json.Write, as its counterpart OnPostDeserialize runs after
            // reading.
            result.OnPreSerialize();
            (isEmpty, battleMode, resultParamJson) = (false, result.mode, Json.Write(result));
        }
        // Only a COMPLETE result passes false. Null does not match the pattern, so Reset passes
        // true.
        Save(toDisk: result is not { resultType: PopupBattleResultParam.ResultType.COMPLETE });
    }

    public void Reset() => Update(null);

    PopupBattleResultParam? Read() => battleMode switch
    {
        BattleMode.CAMPAIGN => Json.Read<PopupBattleResultParamCampaign>(resultParamJson),
        BattleMode.MISSION => Json.Read<PopupBattleResultParamMission>(resultParamJson),
        BattleMode.MULTI_MODE => Json.Read<PopupBattleResultParamMultiplay>(resultParamJson),
        _ => null
    };
}
