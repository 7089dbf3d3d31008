using Morvale.ObjectPooling;

/// A heading and lines below it.
public class UISectionViewData(string? title, IEnumerable<string>? message)
{
    public string title = title ?? "";
    public List<string>? message = message == null ? null : [.. message];
}

public class UISectionView : Component
{
    public SceneObject header;
    public Text title;

    /// Copied for each line.
    public UISectionViewContent bodySample;

    MVGameObjectPoolRetriver<MVGameObjectPool>? lines;

    public virtual void Draw(UISectionViewData data)
    {
        lines ??= new(new(bodySample.Object, 1, Object));
        lines.Retrive();
        header.Active = data.title != "";
        title.Value = data.title;
        for (int i = 0; i < data.message?.Count; i++)
        {
            var line = lines.Pop();
            line.MoveUnder(Object);
            line.Get<UISectionViewContent>().Draw(i, data.message[i]);
        }
    }
}

/// One line.
public class UISectionViewContent : Component
{
    public Text txtLabel;

    public virtual void Draw(int index, string message) => txtLabel.Value = message;
}
