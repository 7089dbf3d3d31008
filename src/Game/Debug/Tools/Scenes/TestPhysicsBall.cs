/*
 * Shakes a drum and pushes the balls in it, or adds a ball from a pool. The buttons only raise
 * flags, which other code may raise as well, and Frame acts on them and lowers them. Several
 * requests between two frames therefore count as one.
 */
using Morvale.ObjectPooling;

/// Balls in a drum that is shaken.
public sealed class TestPhysicsBall : Component
{
    /// Seconds of the shake, and of the way back.
    const float Shaken = 0.3f, Back = 0.1f;

    /// Raised from outside, and lowered when it is done.
    [NotSaved] public bool shake, addBall;

    public SceneObject[] shakeTargets = [];
    public float shakeBoxStrength = 10;
    public Vector2 shakeForce = new(25000, 25000);
    public UIRouletteBall ballSample;
    public SceneObject ballParent;
    public Vector3 addedLocalPoint;

    MVGameObjectPool pool = null!;

    protected override void Created() => pool = new(ballSample.Object, 1, Object);

    protected override void Frame()
    {
        if (shake) Shake();
        if (addBall) AddBall();
        shake = addBall = false;
    }

    public void OnShake() => shake = true;
    public void OnAddBall() => addBall = true;

    void Shake()
    {
        // After its shake each target is moved to zero, not to where it stood before, so zero must
        // be its place of rest.
        foreach (var target in shakeTargets)
            App.Tweens.Shake(target, new(shakeBoxStrength, shakeBoxStrength, 0), Shaken, 10, 90).Then(() => App.Tweens.Move(target, Vector3.Zero, Back));
        // Each ball draws its own push. With a force of 25000, x lies between -25000 and 25000,
        // and y between -7500 and 25000.
        foreach (var ball in ballParent.All<UIRouletteBall>())
            ball.Push(shakeForce * new Vector2(Between(-1, 1), Between(-0.3f, 1)));
    }

    void AddBall()
    {
        var ball = pool.Pop();
        ball.MoveUnder(ballParent);
        ball.Position = addedLocalPoint;
    }

    /// <summary>
    /// NextSingle gives 0 up to but not including 1; a draw of 0.5 between -0.3 and 1 gives 0.35.
    /// </summary>
    static float Between(float low, float high) => low + (high - low) * Random.Shared.NextSingle();
}

/// Nothing yet.
public sealed class TestCompression : Component;
