using Morvale.FSM;

namespace Game.Tests;

public class StateMachineTests : IMVStateHandler<StateMachineTests.Key>
{
    public enum Key { Any, Entry, Exit, Idle, Walk, Fight, Inner }

    readonly List<string> log = [];

    void IMVStateHandler<Key>.OnEnter(IMVStateMachine<Key> machine, MVState<Key> state) => log.Add("enter");
    void IMVStateHandler<Key>.OnStart(IMVStateMachine<Key> machine, MVState<Key> state) => log.Add("start");
    void IMVStateHandler<Key>.OnExecute(IMVStateMachine<Key> machine, MVState<Key> state) => log.Add($"execute {state.GetFrameNomalize():0.##}");
    void IMVStateHandler<Key>.OnEnd(IMVStateMachine<Key> machine, MVState<Key> state) => log.Add("end");
    void IMVStateHandler<Key>.OnExit(IMVStateMachine<Key> machine, MVState<Key> state) => log.Add("exit");

    [Fact]
    public void AMachineWithNoWayOutEndsAndStartsAgain()
    {
        using var app = Quiet();
        var machine = new MVStateMachineV2<Key>(Key.Entry, Key.Exit);
        machine.Enter();
        Assert.False(machine.IsDone());
        machine.Update(0);
        Assert.False(machine.IsDone());
        machine.Update(1);
        Assert.Equal((true, Key.Entry), (machine.IsDone(), machine.GetCurrentStateKey()));
        machine.Enter();
        Assert.False(machine.IsDone());
    }

    [Fact]
    public void AStateCountsItsFramesAndAWayToItselfStartsItOver()
    {
        using var app = Quiet();
        var machine = Idling(frames: 4);
        machine.SetLink(Key.Idle, Key.Idle, 0);
        machine.Enter();
        machine.Update(3);
        Assert.Equal(["enter", "start", "execute 0.33", "execute 0.67", "end", "exit", "enter", "start"], log);
    }

    [Fact]
    public void ADoneStateTakesItsFirstOpenWay()
    {
        using var app = Quiet();
        var machine = Idling(frames: 2);
        machine.AddState(Key.Walk, 2, false, null, false);
        machine.AddState(Key.Fight, 2, false, null, false);
        machine.SetLink(Key.Idle, Key.Fight, 2).AddCondition("near", MVStateCondType.TRIGGER);
        machine.SetLink(Key.Idle, Key.Walk, 1).AddCondition("speed", MVStateCondType.GREATER, 5).And("free", MVStateCondType.EQUALS, true);
        machine.Enter();
        machine.SetInt("speed", 6);
        machine.SetBool("free", false);
        machine.SetTrigger("speed");
        machine.Execute();
        Assert.Equal(Key.Idle, machine.GetCurrentStateKey());
        machine.SetTrigger("near");
        machine.Reset();
        machine.Execute();
        Assert.Equal(Key.Idle, machine.GetCurrentStateKey());
        machine.SetInt("speed", 6);
        machine.SetBool("free", true);
        machine.SetTrigger("near");
        machine.Execute();
        Assert.Equal(Key.Walk, machine.GetCurrentStateKey());
    }

    [Fact]
    public void AnyStateWaysOpenAtOnceAndInTheirOrder()
    {
        using var app = Quiet();
        var machine = Idling(frames: 100);
        machine.AddState(Key.Walk, 100, false, null, false);
        machine.AddState(Key.Fight, 100, false, null, false);
        machine.SetAnyStateLink(Key.Fight, 9).AddCondition("hit", MVStateCondType.TRIGGER).And("armed", MVStateCondType.EQUALS, true);
        machine.SetAnyStateLink(Key.Walk, 1).AddCondition("hit", MVStateCondType.TRIGGER);
        machine.Enter();
        machine.SetBool("armed", true);
        Assert.Equal(Key.Idle, machine.GetCurrentStateKey());
        machine.SetTrigger("hit");
        Assert.Equal((Key.Fight, "exit"), (machine.GetCurrentStateKey(), log[^1]));
        machine.SetBool("armed", false);
        machine.SetTrigger("hit");
        Assert.Equal(Key.Walk, machine.GetCurrentStateKey());
    }

    [Fact]
    public void AfterANestedMachineTheFormerStateGoesOn()
    {
        using var app = Quiet();
        var child = new MVStateMachineV2<Key>(Key.Entry, Key.Exit);
        var machine = Idling(frames: 10);
        machine.AddMachine(Key.Inner, child);
        machine.SetAnyStateLink(Key.Inner, 0).AddCondition("dream", MVStateCondType.TRIGGER);
        machine.Enter();
        machine.Update(3);
        log.Clear();
        machine.SetTrigger("dream");
        Assert.Equal(Key.Idle, machine.GetCurrentStateKey());
        Assert.True(child.IsDone());
        machine.Execute();
        Assert.Equal(["exit", "execute 0.44"], log);
    }

    [Fact]
    public void KindsDoNotMix()
    {
        using var app = Quiet();
        var machine = Idling(frames: 1);
        machine.SetLink(Key.Idle, Key.Exit, 0).AddCondition("speed", MVStateCondType.GREATER, 1f);
        Assert.Throws<ArgumentException>(() => machine.SetInt("speed", 1));
        machine.SetLink(Key.Idle, Key.Exit, 1).AddCondition("speed", MVStateCondType.LESS, 1);
        Assert.Throws<NotImplementedException>(() => machine.SetFloat("speed", 1));
    }

    MVStateMachineV2<Key> Idling(int frames)
    {
        var machine = new MVStateMachineV2<Key>(Key.Entry, Key.Exit);
        machine.AddState(Key.Idle, frames, false, this, isDefaultState: true);
        machine.AddState(Key.Idle, 1, true, null, isDefaultState: false);
        return machine;
    }

    static App Quiet() => new() { Logged = (_, _) => { } };
}
