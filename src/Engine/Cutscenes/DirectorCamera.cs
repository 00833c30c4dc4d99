/*
 * Lends the view to cutscene shots through a single camera object, created when Current is first
 * read. SwitchOn copies the main camera's settings, disables it and keeps it in _replaced;
 * SwitchOff enables it again. In between, a shot moves the object through Current.
 */
namespace Engine;

/// <summary>The camera of all cutscenes. During a shot it replaces the main camera and takes over its settings.</summary>
public sealed class DirectorCamera : Component
{
    static DirectorCamera? _current;
    Camera _camera = null!;
    Camera? _replaced;

    public static DirectorCamera Current
    {
        get
        {
            if (_current == null)
                _current = new SceneObject(nameof(DirectorCamera)) { Tag = "MainCamera" }.AddComponent<DirectorCamera>();
            return _current;
        }
    }

    public static bool IsDrawing => _current != null && _current._camera.Enabled;

    public static void SwitchOff()
    {
        if (!IsDrawing)
            return;
        _current!._camera.Enabled = false;
        if (_current._replaced != null)
            _current._replaced.Enabled = true;
    }

    internal static void SwitchOn(float fieldOfView)
    {
        var camera = Current._camera;
        // A shot that starts while another still draws changes only the angle. Taking over again
        // could find this camera as the main one and store it in _replaced, and the real one would
        // stay disabled.
        if (!IsDrawing)
            Current.TakeOverFrom(Camera.Main);
        camera.FieldOfView = fieldOfView;
        camera.Enabled = true;
    }

    protected override void OnWake()
    {
        _camera = Object.AddComponent<Camera>();
        _camera.Enabled = false;
    }

    void TakeOverFrom(Camera? main)
    {
        _replaced = main;
        if (main == null)
            return;
        _camera.SeeLike(main);
        var layer = main.GetComponent<PostProcessLayer>();
        Object.GetOrAdd<PostProcessLayer>().VolumeMask = layer != null ? layer.VolumeMask : 0;
        main.Enabled = false;
    }
}
