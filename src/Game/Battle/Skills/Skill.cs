public enum SkillUseResult { SUCCESS = 0, NO_TARGET = 1, PROCESS_ERROR = 2, COOL_TIME = 3, NO_MORE_USE = 4, IMMUNED = 5 }

/// What patients and monsters do from time to time.
public abstract class Skill
{
    /// In seconds.
    protected float coolTime;

    /// Seconds since it was last used. It is ready once they reach the other.
    protected float passedTime;

    protected Battle? battle;

    /// From 1 to 0.
    public virtual float RemainTimeRate() => 1 - passedTime / coolTime;

    public virtual int RemainTimeSec() => (int)(coolTime - passedTime);

    public virtual void Dispose() => battle = null;

    public abstract void OnUpdate(float time);

    public abstract SkillUseResult ActivateSkill();

    public virtual void ShowToastMessage(SkillUseResult result) { }

    public float GetCoolTime() => coolTime;

    public bool CanUseSkill() => coolTime <= passedTime;
}
