namespace Dowlit;

/// <summary>State for an editor that hosts the toolkit. The game has no editor.</summary>
public static class DowlitEditorHelper
{
    static readonly Type[] _basicType = [typeof(string), typeof(int), typeof(float), typeof(bool), typeof(Enum)];

    public static bool isEditorMode, isEditorConsoleNeedRepaint, staticWatchWindowReady;
    public static MInstanceReadyItem? instanceWindowReady;

    public static bool isBasicType(Type? type) => Array.IndexOf(_basicType, type) >= 0;
}
