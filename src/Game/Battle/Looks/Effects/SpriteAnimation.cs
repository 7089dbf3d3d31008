/// Shows one drawing after the other, one a frame.
public class SpriteAnimation : Component
{
    public SpriteLook animationRenderer;
    public List<Sprite> sprites = [];

    /// Where it begins, and begins again.
    public int startFrame;

    int nowFrame;

    protected override void Created() => Show(startFrame);

    protected override void LateFrame() => Draw();

    public virtual void Draw() => Show(nowFrame + 1 < sprites.Count ? nowFrame + 1 : startFrame);

    void Show(int frame) => animationRenderer.Sprite = sprites[nowFrame = frame];
}
