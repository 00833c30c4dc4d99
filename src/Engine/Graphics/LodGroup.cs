using System.Numerics;

namespace Engine;

/// <summary>Shows the level of detail that fits the group's size on the screen, or the one that is forced.</summary>
public sealed class LodGroup : Component, ILateFrame
{
    LodLevel[] _levels = [];
    int _shown = int.MinValue;
    /// <summary>The <see cref="Transform.Version"/> for which <see cref="_place"/> and <see cref="_height"/> were calculated, or -1.</summary>
    int _placedVersion = -1;
    Vector3 _place;
    float _height;
    /// <summary>Range of <see cref="Camera.ScreenFraction"/> in which the shown level stays.</summary>
    float _least = float.MaxValue, _most;

    /// <summary>Runs after the cameras have moved.</summary>
    public int LateOrder => 200;

    /// <summary>The group's height in its own space.</summary>
    public float Size { get; set { field = value; _placedVersion = -1; } } = 1;
    public Vector3 Center { get; set { field = value; _placedVersion = -1; } }
    public int ForcedLevel { get; private set; } = -1;

    public LodLevel[] Levels
    {
        get => _levels;
        set
        {
            Show(int.MinValue);
            _levels = value;
            if (IsActiveAndEnabled)
                LateFrame();
        }
    }

    /// <summary>Shows one level whatever the distance; -1 lets the distance choose again.</summary>
    public void Force(int level)
    {
        ForcedLevel = level;
        if (IsActiveAndEnabled)
            LateFrame();
    }

    public void RecalculateBounds()
    {
        Bounds? all = null;
        foreach (var level in _levels)
        {
            foreach (var renderer in level.Renderers)
            {
                if (renderer != null)
                    all = all is { } box ? box.Union(renderer.Bounds) : renderer.Bounds;
            }
        }
        if (all is not { } bounds)
            return;
        Center = Transform.InversePoint(bounds.Center);
        Size = bounds.Size.Y / Math.Max(Transform.WorldScale.Y, 1e-6f);
    }

    public void LateFrame()
    {
        if (_levels.Length == 0)
            return;
        if (ForcedLevel >= 0)
        {
            Show(Math.Min(ForcedLevel, _levels.Length - 1));
            return;
        }
        var camera = Camera.Main;
        if (camera == null)
        {
            // The finest level.
            Show(0);
            return;
        }
        if (_placedVersion != Transform.Version)
        {
            _placedVersion = Transform.Version;
            var toWorld = Transform.ToWorld;
            _place = Vector3.Transform(Center, toWorld);
            _height = Size * new Vector3(toWorld.M21, toWorld.M22, toWorld.M23).Length();
        }
        var height = camera.ScreenFraction(_place, _height);
        // Keeps the shown level while its range fits. After a forced level the range is empty.
        if (height >= _least && height < _most)
            return;
        var level = 0;
        var most = float.MaxValue;
        while (level < _levels.Length && height < _levels[level].ScreenHeight)
        {
            most = MathF.Min(most, _levels[level].ScreenHeight);
            level++;
        }
        // Beyond the last level, nothing is shown.
        Show(level);
        _least = level < _levels.Length ? _levels[level].ScreenHeight : float.MinValue;
        _most = most;
    }

    protected override void OnDisabled() => Show(int.MinValue);

    /// <summary>Shows one level. A number beyond the last hides all, int.MinValue shows all again.</summary>
    void Show(int shown)
    {
        // Makes the range empty, so that the next LateFrame chooses a level by distance.
        _least = float.MaxValue;
        if (shown == _shown)
            return;
        _shown = shown;
        for (var i = 0; i < _levels.Length; i++)
        {
            foreach (var renderer in _levels[i].Renderers)
            {
                if (renderer != null)
                    renderer.IsHiddenByLevel = shown != int.MinValue && i != shown;
            }
        }
        // Shows renderers again that the loop above has hidden because they also belong to another level.
        if (shown < 0 || shown >= _levels.Length)
            return;
        foreach (var renderer in _levels[shown].Renderers)
        {
            if (renderer != null)
                renderer.IsHiddenByLevel = false;
        }
    }
}
