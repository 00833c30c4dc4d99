using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Engine;

namespace M;

/// <summary>Assertions that do not throw: a failed one logs a warning with its caller and returns false.</summary>
public static class MAssert
{
    [MethodImpl(MethodImplOptions.NoInlining | MethodImplOptions.NoOptimization)]
    [PublicAPI] public static bool Assert(Func<bool> assertion, string assertString, bool pauseEnable = false) => assertion() || Report(assertString, pauseEnable);

    [MethodImpl(MethodImplOptions.NoInlining | MethodImplOptions.NoOptimization)]
    [PublicAPI] public static bool Assert(Func<bool> assertion, Exception e, bool pauseEnable = false) => assertion() || Report(e.Message, pauseEnable);

    [MethodImpl(MethodImplOptions.NoInlining | MethodImplOptions.NoOptimization)]
    public static bool AssertNotNull([NotNullWhen(true)] object? obj, string assertString = "Object is null", bool pauseEnable = false) =>
        obj is not null || Report(assertString, pauseEnable);

    [MethodImpl(MethodImplOptions.NoInlining)]
    static bool Report(string text, bool pauseEnable)
    {
        // Skips this method and the assertion that calls it.
        var frame = new StackFrame(skipFrames: 2, needFileInfo: true);
        var caller = frame.GetMethod();
        Log.Warning($"[{caller?.DeclaringType?.FullName}] {caller?.Name}() : {text}\nFile -> {frame.GetFileName()} ({frame.GetFileLineNumber()})");
        if (pauseEnable)
            VYRClient.Debug.Break();
        return false;
    }
}
