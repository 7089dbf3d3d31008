/*
 * Carries levels that were raised locally to the server in one batch, then commits or takes them
 * back, and handles the paid reset. One batch is under way at a time: isSyncing marks it, and
 * whoever comes meanwhile waits in onAnswered until Answered runs. A reset first syncs, then asks
 * for payment, and its reply starts the emptying that Frame carries on.
 */
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// What it tells the server, and what it asks.
public sealed partial class UILayerMainContentLab
{
    static TQCost ResetCost => CostDataManager.Instance.FindObject(TQRootV2.Instance.constManager.GetInt("COST_ID_RESET_PLAYER_STAT", 0), 1).GetCost();

    /// An answer is awaited, and who asked meanwhile.
    bool isSyncing;
    Action? onAnswered;

    /// All new levels at once. OnComplete runs only when the server agrees, or has nothing to hear.
    public void SyncStats(Action? onComplete)
    {
        _currentAutoUpdateDelay = -1;
        // While tubes empty, their falling levels differ from keepedLevel and must not be sent, so
        // the list is empty. Otherwise it is a copy, because Hide clears tubes right after this
        // call and the reply still needs them.
        Sync(_isFlushMode ? [] : [.. tubes], onComplete);
    }

    void Sync(List<UIPlayerPassiveData> all, Action? onComplete)
    {
        if (isSyncing)
        {
            // The whole call is repeated later, so levels are compared afresh after the first
            // batch is settled.
            onAnswered += () => Sync(all, onComplete);
            return;
        }
        List<(UIPlayerPassiveData Tube, int Level, int Costs)> sent = [];
        foreach (var tube in all)
            if (tube.level != tube.keepedLevel) sent.Add((tube, tube.level, tube.cachedUsedCosts.Count));
        if (sent.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        // The reply and a refusal act on this same player, whatever _owner holds by then.
        var player = _owner!;
        isSyncing = true;
        TQRootV2.Instance.serverApiManager.game.PassiveStatUpgradeTargets(
            [.. sent.Select(static one => one.Tube.statId)], [.. sent.Select(static one => one.Level)],
            reply =>
            {
                player.passiveStats.Set(player, reply.body.passiveStats);
                btnReset.active = true;
                // Levels may rise while the answer is away. Sent at level 5 with 2 costs, a tube
                // now at 6 with 3 costs keeps 5 as agreed and 1 cost as unsettled, so the next
                // sync sends 6.
                foreach (var (tube, level, costs) in sent) tube.Commit(level, costs);
                // The server's balance knows nothing yet of what was paid meanwhile.
                foreach (var tube in all)
                    foreach (var cost in tube.cachedUsedCosts) player.UseCost(cost);
                Answered(onComplete);
            }, _ => Refuse(), _ => Refuse());

        // Takes back what was sent and also what was paid since: from 6 with 3 as agreed level,
        // three costs are refunded. The caller's onComplete is dropped, but those waiting still
        // get their turn.
        void Refuse()
        {
            foreach (var tube in all) tube.Rollback(player);
            DrawSums();
            Answered(null);
        }
    }

    /// <summary>
    /// The order matters: a waiting action may start a new batch, so isSyncing falls first. The
    /// chain is emptied before it runs, so that actions which must wait again are not lost.
    /// </summary>
    void Answered(Action? onComplete)
    {
        isSyncing = false;
        var next = onAnswered;
        onAnswered = null;
        onComplete?.Invoke();
        next?.Invoke();
    }

    public void OnResetStats(bool isActive)
    {
        if (_isFlushMode) return;
        if (!isActive)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "COM141".GetML());
            return;
        }
        // Refunds reads the levels in passiveStats, which are current only after the sync. If the
        // server refuses, no popup opens.
        SyncStats(() =>
        {
            var popup = PopupManager.Instance.OpenPopup<PopupPayCost>().Show("COM129".GetML(), "COM130".GetML(), ResetCost, Reset);
            foreach (var cost in Refunds()) popup.AddRefundInfo(cost);
        });
    }

    void Reset()
    {
        var player = _owner!;
        TQRootV2.Instance.serverApiManager.game.PassiveStatReset(reply =>
        {
            player.passiveStats.Set(player, reply.body.passiveStats);
            btnReset.active = false;
            _isFlushMode = true;
            foreach (var tube in tubes) tube.LockUpgrade();
        });
    }

    /// What the player paid for all levels, a sum of each kind.
    List<TQCost> Refunds()
    {
        List<TQCost> sums = [];
        foreach (var (statId, levels) in PlayerPassiveStatDataManager.Instance.GetAllObjects())
        {
            int reached = _owner!.passiveStats.Get(statId)?.level ?? 1;
            foreach (var (level, row) in levels)
            {
                // A row holds the price of the step to the next level, so a stat at level 4
                // refunds rows 1, 2 and 3.
                if (level >= reached) continue;
                var paid = row.GetNextCost();
                if (sums.Find(sum => sum.type == paid.type && sum.typeValue == paid.typeValue) is { } sum) sum.AddAmount(paid.amount);
                else sums.Add(paid.Clone());
            }
        }
        return sums;
    }
}
