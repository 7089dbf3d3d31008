using TQ.ServerApis.Responses.Game;

/// What one got, in icons.
public class UIRewardListView : Component
{
    public void Draw(List<EntityItemActionResult>? items) { }
    public void Clear() { }
}
