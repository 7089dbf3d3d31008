// What the application's shell asks of parts that are not built yet. Each class goes when its own file comes.

public class TQRewardGettingLayer : Component
{
    public virtual bool OnBackKey() => false;
}
