using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;

namespace M;

public static class MUtilEngine
{
    /// <summary>Runs the added actions when the program ends or this component is destroyed.</summary>
    public sealed class Destroyer : Component
    {
        static Destroyer? _instance;

        readonly List<Action> _destroyAction = [];

        [PublicAPI]
        public static void add(Action action)
        {
            if (_instance == null)
                _instance = FindOrKeep<Destroyer>(nameof(Destroyer));
            _instance._destroyAction.Add(action);
        }

        protected override void OnQuit() => OnDestroyed();

        protected override void OnDestroyed()
        {
            Action[] actions = [.. _destroyAction];
            _destroyAction.Clear();
            foreach (var action in actions)
                action();
        }
    }

    static double _prevMouseDownTime = double.NegativeInfinity, _prevMouseDownTimeWithRect = double.NegativeInfinity;
    static Vector2 _prevMouseDownPosition, _prevMouseDownPositionWithRect;

    /// <summary>The folder of the program's own files.</summary>
    public static string DataPath => Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory).Replace('\\', '/');

    public static string GetProjectName() => DataPath.Split('/')[^2];

    [PublicAPI] public static void SetLayerAllChildren(SceneObject obj, int layerNum) => obj.SetLayerDeep(layerNum);

    [PublicAPI]
    public static Vector3 ToLocalDeltaFromScreenDelta(Camera camera, Vector2 screenDelta, Transform trans) =>
        (ToLocalPosFromScreenPos(camera, Vector2.One, trans) - ToLocalPosFromScreenPos(camera, Vector2.Zero, trans)) * new Vector3(screenDelta, 0);

    public static Vector3 ToLocalPosFromScreenPos(Camera camera, Vector2 screenPos, Transform trans) =>
        trans.InversePoint(camera.ScreenToWorld(new Vector3(screenPos, 0)));

    public static bool IsNullOrDestroyed([NotNullWhen(false)] object? value) => value is null || (value is EngineObject known && !EngineObject.Exists(known));

    /// <summary>Whether this press completes a double click. Call it for each press.</summary>
    public static bool CheckGUIDoubleClick(Vector2 mousePosition, float threshold = 10, float limitTime = 0.3f) =>
        TakePress(ref _prevMouseDownTime, ref _prevMouseDownPosition, mousePosition, threshold, limitTime);

    [PublicAPI]
    public static bool CheckGUIDoubleClickWithRect(Rect clickableRect, Vector2 mousePosition, float threshold = 10, float limitTime = 0.3f) =>
        clickableRect.Contains(mousePosition) && TakePress(ref _prevMouseDownTimeWithRect, ref _prevMouseDownPositionWithRect, mousePosition, threshold, limitTime);

    /// <summary>Copies the local transform. If both objects are widgets, also copies the size and the anchors.</summary>
    [PublicAPI]
    public static void CopyTransform(Transform to, Transform from)
    {
        to.SetLocal(from.LocalPosition, from.LocalRotation, from.LocalScale);
        if (to.GetComponent<Widget>() is not { } copy || from.GetComponent<Widget>() is not { } original)
            return;
        copy.SetSize(original.Width, original.Height);
        CopyAnchor(copy.LeftAnchor, original.LeftAnchor);
        CopyAnchor(copy.RightAnchor, original.RightAnchor);
        CopyAnchor(copy.BottomAnchor, original.BottomAnchor);
        CopyAnchor(copy.TopAnchor, original.TopAnchor);

        // Anchors the copy to its own parent, not to the original's target.
        void CopyAnchor(AnchorSide copied, AnchorSide source) => copied.Set(source.Target == null ? null : to.Parent, source.Relative, source.Absolute);
    }

    /// <summary>Finds or creates a component, and makes it survive scene changes.</summary>
    internal static T FindOrKeep<T>(string name) where T : Component, new()
    {
        var found = Scenes.Find<T>();
        if (found == null)
            found = new SceneObject(name).AddComponent<T>();
        Scenes.MakePersistent(found.Object);
        return found;
    }

    /// <summary>Whether this press completes a double click. Stores the press for the next call.</summary>
    static bool TakePress(ref double lastTime, ref Vector2 lastPosition, Vector2 position, float threshold, float limitTime)
    {
        // The clock may have been reset since the last press.
        var isDouble = Clock.RealTime >= lastTime && Clock.RealTime - lastTime < limitTime && Vector2.Distance(lastPosition, position) < threshold;
        lastTime = Clock.RealTime;
        lastPosition = position;
        return isDouble;
    }
}
