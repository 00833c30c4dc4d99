using System.Collections;
using Engine;

namespace M;

/// <summary>Steps each registered routine once per frame. A step may add or remove routines.</summary>
public class MRoutineManager : MSingletonWithComponent<MRoutineManager>
{
    static readonly List<IMRoutine> _readyRoutinerList = [], _routinerList = [], _removeRoutinerList = [];
    static ROUTINE_STATE _state;

    public static ROUTINE_STATE state => _state;

    public static void AddRoutiner(IMRoutine? routine)
    {
        if (_state == ROUTINE_STATE.NONE)
        {
            instance.Init();
            _state = ROUTINE_STATE.PROCESSING;
        }
        if (routine is null)
            return;
        _removeRoutinerList.RemoveAll(listed => listed == routine);
        if (!_routinerList.Contains(routine) && !_readyRoutinerList.Contains(routine))
            _readyRoutinerList.Add(routine);
    }

    public static void RemoveRoutine(IMRoutine? routine)
    {
        if (routine is not null && !_readyRoutinerList.Remove(routine))
            _removeRoutinerList.Add(routine);
    }

    /// <summary>Advances each registered routine by one step.</summary>
    public static void UpdateRoutineEditor()
    {
        _routinerList.AddRange(_readyRoutinerList);
        _readyRoutinerList.Clear();
        foreach (var routine in _routinerList)
        {
            if (routine.IsDone)
            {
                _removeRoutinerList.Add(routine);
                continue;
            }
            // Skips removed routines, which a parent routine may step now.
            var wasRemoved = !routine.IsRegisted && _removeRoutinerList.Contains(routine);
            if (!wasRemoved)
                Step(routine);
        }
        foreach (var routine in _removeRoutinerList)
            _routinerList.Remove(routine);
        _removeRoutinerList.Clear();
    }

    protected override void OnWake() => StartCoroutine(UpdateRoutine());

    protected override void OnDestroyed()
    {
        _readyRoutinerList.Clear();
        _routinerList.Clear();
        _removeRoutinerList.Clear();
        _state = ROUTINE_STATE.NONE;
    }

    static IEnumerator UpdateRoutine()
    {
        while (true)
        {
            UpdateRoutineEditor();
            yield return null;
        }
    }

    static void Step(IMRoutine routine)
    {
        try
        {
            routine.MoveNext();
        }
        catch (Exception error)
        {
            routine.Stop();
            Log.Exception(error, where: null);
        }
    }
}
