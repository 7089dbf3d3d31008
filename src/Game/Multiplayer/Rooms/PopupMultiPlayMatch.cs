public sealed class PopupMultiPlayMatch : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}
