/// The way of a bullet, and its end.
public partial class BulletObject
{
    public virtual void Move(float time)
    {
        if (bulletMove <= BulletMove.MOVE_LINE) MoveLine();
        else if ((bulletMove & ~BulletMove.MOVE_CURVE) == 0) MoveCurve();
    }

    public void MoveLine()
    {
        SetEndLocation();
        if (passedTime >= arriveTime) HitEvent();
        else Object.WorldPosition = Vector3.Lerp(startLocation, endLocation, passedTime / arriveTime);
    }

    /// The same curve for the same number on every machine.
    public void MoveCurve()
    {
        SetEndLocation();
        if (passedTime == 0) Bend();
        if (passedTime >= arriveTime)
        {
            HitEvent();
            return;
        }
        float part = passedTime / arriveTime;
        Object.WorldPosition = Vector3.Lerp(Vector3.Lerp(startLocation, midStation, part), Vector3.Lerp(midStation, endLocation, part), part);
    }

    /// Spins, or looks ahead.
    public override void ExtraUpdate(float time)
    {
        if ((bulletMove & ~BulletMove.BULLET_ROTATION) == 0) mainImage?.Object.Angle += time * 360 * rotationSpeed;
        else if ((bulletMove & ~BulletMove.BULLET_FACE_TARGET) == 0)
        {
            var ahead = endLocation - Object.WorldPosition;
            Object.Angle = MathF.Atan2(ahead.Y, ahead.X) * (180 / MathF.PI) - 90;
        }
    }

    public void HitEvent()
    {
        isHitted = true;
        if (bulletAction == BulletAction.Explode)
        {
            float rate = bulletData.damageSet.criticalRate;
            battle!.HitBulletEvent(bulletData, GetObjectID(), rate > 1 || battle.randomGenerator.GetRandomPercentage() <= rate);
        }
        else if (bulletAction is BulletAction.DamageTrap or BulletAction.SlowTrap) TrapSetting();
    }

    void Bend()
    {
        var chance = new RandomGenerator(GetObjectID());
        midStation = (startLocation + endLocation) / 2;
        float bow = chance.GetRandom(-1.5f, 1.5f);
        if (midStation.X > midStation.Y) midStation.Y += (endLocation.X - startLocation.X) * bow;
        else midStation.X += (endLocation.Y - startLocation.Y) * bow;
        float aside = chance.GetRandom(-curveValue, curveValue);
        midStation += new Vector3(aside, aside, 0);
    }
}
