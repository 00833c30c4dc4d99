using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Queues an object's states from the server, and handles them in order.</summary>
public abstract class ObjectStatableBehaviorBase<T> : BehaviorBase<T> where T : ObjectStatableBehaviorBase<T>, new()
{
    readonly Queue<eObjectActionType> _state = [];
    Coroutine? _coBehavior;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        StopBehavior();
        _state.Clear();
    }

    /// <summary>Queues the player's selection like a state from the server, so that earlier states are handled first.</summary>
    public override void OnSelect() => OnState(eObjectActionType.Select);

    public override void OnState(eObjectActionType type) => _state.Enqueue(type);

    protected override void OnEnable(bool isEnable)
    {
        if (isEnable)
            OnEnter();
        else
            OnExit();
    }

    protected virtual void OnEnter() => StartBehavior();

    protected virtual void OnExit()
    {
        StopBehavior();
        _state.Clear();
    }

    protected abstract IEnumerator CoStartBehavior();

    protected eObjectActionType NextState() => _state.TryDequeue(out var state) ? state : eObjectActionType.Wait;

    protected void StartBehavior()
    {
        StopBehavior();
        _coBehavior = _zoneCharBehavior.StartBehaviorCoroutine(CoStartBehavior());
    }

    protected void StopBehavior() => Stop(ref _coBehavior);
}
