using ZP.Game.Common;

/// The parcel is a gift: it keeps out of the way.
public sealed partial class SupplyBoxUI
{
    /// Units at the upper and lower edge that the display and the lesson take.
    const float Head = 240, Foot = 150;

    /// Part of a door's strength that may go while a window of the parcel covers it.
    const float Loss = 0.25f;

    PopupItem? asked;
    float strength;

    /// The night goes on behind this window.
    void Ask(PopupItem window) => (asked, strength) = (window, Strength());

    /// Nobody loses his door behind a window about a gift. The parcel stays for later.
    void GiveWay()
    {
        if (asked == null) return;
        if (asked.IsGone || !asked.Object.Active) asked = null;
        else if (Strength() < strength - Loss)
        {
            asked.OnClose();
            asked = null;
        }
    }

    /// Of the weakest of the own doors, and of the patient.
    static float Strength()
    {
        if (Battle?.MainPlayer is not { } side) return 0;
        float least = side.mainPlayerObject?.HPRate ?? 0;
        foreach (var door in side.linkedDoorObject) least = MathF.Min(least, door.HPRate);
        return least;
    }

    /// Where the most room is beside the own ward, whose tiles are there to be clicked. The camera may move meanwhile: the parcel
    /// stays where it is and drifts into its new area.
    void StayAside()
    {
        if (Canvas.Of(Object) is not { } canvas || Battle is not { } battle) return;
        var size = Object.Box!.Size;
        var (low, high) = (size, Vector2.Zero);
        foreach (var tile in battle.MainPlayer?.OwnedTiles?.Keys.AsEnumerable() ?? [])
        {
            if (TQCameraManager.Instance.BattleCamera is not { } camera) break;
            var middle = battle.WorldOf(tile);
            low = Vector2.Min(low, canvas.Fitting.ToUnits(camera.ToScreen(new(middle.X - 0.5f, middle.Y - 0.5f))));
            high = Vector2.Max(high, canvas.Fitting.ToUnits(camera.ToScreen(new(middle.X + 0.5f, middle.Y + 0.5f))));
        }
        Area best = new(0, Foot, size.X, size.Y - Head);
        if (high.X > low.X)
        {
            Area[] sides = [new(0, high.Y, size.X, best.Top), new(0, Foot, size.X, low.Y - supplyBoxRad), new(0, Foot, low.X, best.Top), new(high.X, Foot, size.X, best.Top)];
            best = sides.MaxBy(static side => MathF.Min(side.Width, side.Height));
        }
        var place = supplyBoxObject.WorldPosition;
        uiTransform.Box!.Place(best.Left, size.Y - best.Top, best.Width, best.Height);
        supplyBoxObject.WorldPosition = place;
    }
}
