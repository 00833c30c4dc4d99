using System.Collections;

namespace M;

public interface IMRoutine : IEnumerator, IDisposable
{
    bool IsDone { get; }
    bool IsRegisted { get; }
    ROUTINE_STATE state { get; }
    /// <summary>Runs when the routine finishes, with the routine as its argument.</summary>
    Action<object>? DoneHandler { get; set; }

    IMRoutine OnComplete(Action<object>? handler);
    /// <summary>Starts the routine. <see cref="MRoutineManager"/> steps it, or the caller if <paramref name="regist"/> is false.</summary>
    IMRoutine Start(bool regist = true);
    IMRoutine ReStart();
    void Stop();
}
