// The smallest stand-ins for classes that are not built yet. Each goes when its own file comes.

public class UILayerMultiReady : UILayer
{
    public virtual void Init(bool ignoreShowHelp) { }
}
