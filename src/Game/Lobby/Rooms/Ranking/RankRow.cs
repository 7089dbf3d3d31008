using Morvale.UI;
using ZP.Game.Common;

/// A class or rank: from which value to which, and how many players are in it.
public abstract class RankRow : MVListItem
{
    protected const int LongestNumber = 99999;

    public Picture cover;
    public Colour colorDefault = new(0.5f, 0.5f, 0.5f), colorMyGroup = Colour.White;
    public Picture badge;
    public MVAtlasLabel badgeLabel;
    public Picture labelClass;
    public Text txtSectionBegin, txtSectionEnd, txtPlayerCount;

    public override void ClearItem() => (txtSectionBegin.Value, txtSectionEnd.Value, txtPlayerCount.Value) = ("-", "~ -", "-");

    protected void Show(long begin, string end, string players, bool isOwn)
    {
        (txtSectionBegin.Value, txtSectionEnd.Value, txtPlayerCount.Value) = ($"{begin}", end, players);
        cover.Colour = isOwn ? colorMyGroup : colorDefault;
    }
}
