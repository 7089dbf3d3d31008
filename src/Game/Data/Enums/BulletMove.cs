/// How a bullet flies: bits, and their combinations.
[Flags]
public enum BulletMove
{
    NONE = 0, Direction = 1, Rotation = 2, Curve = 4, Curve_Rotation = 8, BULLET_FACE_TARGET = 5, BULLET_ROTATION = 10, MOVE_LINE = 3,
    MOVE_CURVE = 12
}
