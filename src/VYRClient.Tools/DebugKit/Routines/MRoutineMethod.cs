using System.Collections;

namespace M;

/// <summary>Runs the enumerator that a method returns. Each start calls the method again.</summary>
public class MRoutineMethod(MRoutineMethod.RoutineMethod method) : MRoutine
{
    public delegate IEnumerator RoutineMethod();

    readonly RoutineMethod _routineMethod = method;

    [PublicAPI] public static IMRoutine StartRoutine(RoutineMethod method) => new MRoutineMethod(method).Start();

    protected override void StartAdditional() => _enumerator = _routineMethod();
    protected override void StopAdditional()
    {
        _enumerator = null;
        _childRoutine = null;
    }
}

public class MRoutineMethod<T1>(Func<T1, IEnumerator> method, T1 _t1) : MRoutineMethod(() => method(_t1));

public class MRoutineMethod<T1, T2>(Func<T1, T2, IEnumerator> method, T1 _t1, T2 _t2) : MRoutineMethod(() => method(_t1, _t2));
