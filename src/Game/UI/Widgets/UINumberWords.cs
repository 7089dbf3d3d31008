/// The words beside a number that is drawn by itself, on the side where the language has them: "Night 7", but "7일 차".
public sealed class UINumberWords : Component
{
    const string Number = "{P:0}";

    /// A text with a place for the number.
    public string of = "";

    public Text before, after;

    protected override void Created()
    {
        string[] words = App.Fonts.Find(of).Split(Number);
        Write(before, words[0]);
        Write(after, words.Length > 1 ? words[1] : "");
    }

    static void Write(Text label, string words)
    {
        label.Value = words.Trim();
        label.Object.Active = label.Value != "";
    }
}
