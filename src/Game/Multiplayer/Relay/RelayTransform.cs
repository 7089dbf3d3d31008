/// Keeps an object where its controller has it: the others see it move there.
public sealed class RelayTransform : Component, IRelayStreamed
{
    /// Farther than this it jumps.
    const float Jump = 3;

    RelayView? view;
    Vector3? goal;

    /// A second. 0: as fast as it takes to be there with the next news.
    public float Speed { get; set; }

    protected override void Created() => view = Object.Own<RelayView>();

    protected override void Frame()
    {
        if (goal is not { } there || view is not { IsMine: false }) return;
        var place = Object.WorldPosition;
        float distance = Vector3.Distance(place, there);
        if (distance == 0) return;
        float step = App.Clock.Delta * (Speed > 0 ? Speed : distance * 15);
        Object.WorldPosition = distance > Jump || step >= distance ? there : Vector3.Lerp(place, there, step / distance);
    }

    void IRelayStreamed.OnRelaySerializeView(RelayStream stream, RelayMessageInfo info)
    {
        if (!stream.IsWriting)
        {
            var next = new Vector3(stream.ReceiveNext<float>(), stream.ReceiveNext<float>(), stream.ReceiveNext<float>());
            if (float.IsFinite(next.X + next.Y + next.Z)) goal = next;
            return;
        }
        var place = Object.WorldPosition;
        stream.SendNext(place.X);
        stream.SendNext(place.Y);
        stream.SendNext(place.Z);
    }
}
