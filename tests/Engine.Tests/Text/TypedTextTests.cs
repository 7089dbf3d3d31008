namespace Engine.Tests;

public class TypedTextTests
{
    [Fact]
    public void AFieldShowsWhatIsTypedAndFindsItsPlaces()
    {
        using var prefabs = new PrefabFolder("""
            screen <box w="200" h="60"><TextField/>
              <box id="line" pivot="0 .5" at="left" x="20"><TypedText size="20"/></box>
              <text id="placeholder" text="Name"/>
            </box>
            """);
        var root = prefabs.Show("screen");
        var (field, line) = (root.Get<TextField>(), root.Child("line")!.Get<TypedText>());
        Assert.True(root.Child("placeholder")!.Active);
        prefabs.App.Frame(0.02);
        Assert.Equal((-80, 0, 25), (line.Object.Rest.X, line.Object.Rest.Y, line.Object.Box!.Now.Y));

        field.Text = "a  <b>é🙂";
        Assert.Equal((field.Text, false), (line.Text, root.Child("placeholder")!.Active));
        float before = -9;
        foreach (int index in new[] { 0, 1, 2, 3, 4, 5, 6, 7, 9 })
        {
            float place = line.PlaceOf(index);
            Assert.True(place > before + 1, $"character {index} begins at {place}, the one before at {before}");
            Assert.Equal(index, line.IndexAt(place + 0.5f));
            before = place;
        }
        Assert.Equal(before, line.Object.Box.Size.X);
    }
}
