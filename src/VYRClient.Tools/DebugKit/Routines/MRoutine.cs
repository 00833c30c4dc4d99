using System.Collections;
using Engine;

namespace M;

/// <summary>A coroutine that can wait for a yielded routine, enumerator or web request.</summary>
public class MRoutine : IMRoutine
{
    protected IEnumerator? _enumerator;
    protected IMRoutine? _childRoutine;

    bool _isRegisted;
    ROUTINE_STATE _state;

    public virtual bool IsDone => _state == ROUTINE_STATE.DONE;
    public virtual bool IsRegisted => _isRegisted;
    public virtual ROUTINE_STATE state => _state;
    public virtual Action<object>? DoneHandler { get; set; }
    public virtual object Current => this;

    public virtual IMRoutine OnComplete(Action<object>? handler)
    {
        DoneHandler = handler;
        return this;
    }

    public virtual IMRoutine Start(bool regist = true)
    {
        if (_state == ROUTINE_STATE.PROCESSING)
            return this;
        if (regist)
            MRoutineManager.AddRoutiner(this); // never adds a routine twice
        else if (_isRegisted)
            MRoutineManager.RemoveRoutine(this);
        _state = ROUTINE_STATE.PROCESSING;
        _isRegisted = regist;
        StartAdditional();
        return this;
    }

    public virtual IMRoutine ReStart()
    {
        Stop();
        return Start();
    }

    public virtual void Stop()
    {
        if (_isRegisted)
            MRoutineManager.RemoveRoutine(this);
        var wasRunning = _state == ROUTINE_STATE.PROCESSING;
        _state = ROUTINE_STATE.STOP;
        _isRegisted = false;
        if (!wasRunning)
            return;
        _childRoutine?.Dispose();
        _childRoutine = null;
        StopAdditional();
    }

    public virtual void Reset() { }

    /// <summary>Advances a running routine by one step. False if it has finished; true if it was stopped.</summary>
    public virtual bool Step()
    {
        if (_state != ROUTINE_STATE.PROCESSING)
            return !IsDone; // true for a stopped routine, which can start again
        // Stops a routine without an enumerator: finishing it would call DoneHandler.
        if (_enumerator is null)
            Stop();
        else if (_childRoutine is not null)
            StepChild(_childRoutine);
        else
            return StepBody(_enumerator);
        return true;
    }

    public virtual void Dispose()
    {
        Stop();
        DoneHandler = null;
        _enumerator = null;
    }

    bool IEnumerator.MoveNext() => Step();

    protected virtual void StartAdditional() { }
    protected virtual void StopAdditional() { }

    /// <summary>Finishes the routine if <paramref name="isOver"/> is true. False if the routine has finished.</summary>
    protected bool ContinueUnless(bool isOver)
    {
        if (isOver)
            Finish();
        return !IsDone;
    }

    void Finish()
    {
        if (_state != ROUTINE_STATE.PROCESSING)
            return;
        _state = ROUTINE_STATE.DONE;
        _enumerator = null;
        DoneHandler?.Invoke(this);
    }

    void StepChild(IMRoutine child)
    {
        // Leaves out registered routines, because MRoutineManager steps them already.
        if (child is { state: ROUTINE_STATE.PROCESSING, IsRegisted: false })
            child.MoveNext();
        if (child.state != ROUTINE_STATE.PROCESSING)
            _childRoutine = null;
    }

    bool StepBody(IEnumerator body)
    {
        if (!body.MoveNext())
        {
            Finish();
            // True if DoneHandler has started the routine again.
            return !IsDone;
        }
        // The step may have disposed this routine.
        if (_enumerator is null)
        {
            Stop();
            return false;
        }
        _childRoutine = body.Current switch
        {
            IMRoutine routine => routine.Start(regist: false),
            IEnumerator inner => MRoutiner.StartRoutine(inner, completeHandler: null, isRegist: false),
            WebRequest request => new MRoutineWWW(request).Start(regist: false),
            _ => null,
        };
        return !IsDone;
    }
}
