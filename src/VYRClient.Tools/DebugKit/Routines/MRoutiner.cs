using System.Collections;

namespace M;

/// <summary>Runs a given enumerator.</summary>
public class MRoutiner : MRoutine
{
    public static MRoutine? StartRoutine(IEnumerator? enumerator, Action<object>? completeHandler = null, bool isRegist = true) =>
        new MRoutiner().StartRoutineInternal(enumerator, completeHandler, isRegist);

    /// <param name="isRegist">whether <see cref="MRoutineManager"/> steps the routine; otherwise, the caller must do so</param>
    public MRoutine? StartRoutineInternal(IEnumerator? enumerator, Action<object>? doneHandler = null, bool isRegist = true)
    {
        if (!MAssert.AssertNotNull(enumerator, "enumerator is null"))
            return null;
        _enumerator = enumerator;
        OnComplete(doneHandler).Start(isRegist);
        return this;
    }
}
