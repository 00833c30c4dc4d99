using System.Collections;

namespace M;

public interface IMRoutine : IEnumerator, IDisposable
{
    bool IsDone { get; }
    bool IsRegisted { get; }
    ROUTINE_STATE state { get; }
    /// <summary>Gets the routine when it finishes.</summary>
    Action<object>? DoneHandler { get; set; }

    IMRoutine OnComplete(Action<object>? handler);
    /// <summary>One that is not registered is stepped by its owner instead of the manager.</summary>
    IMRoutine Start(bool regist = true);
    IMRoutine ReStart();
    void Stop();
}
