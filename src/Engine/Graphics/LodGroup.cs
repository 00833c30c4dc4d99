using System.Numerics;

namespace Engine;

/// <summary>Shows the level of detail that fits the group's size on the screen, or the one that is forced.</summary>
public sealed class LodGroup : Component, ILateFrame
{
    LodLevel[] _levels = [];
    int _shown = int.MinValue;

    /// <summary>After the cameras have moved.</summary>
    public int LateOrder => 200;

    /// <summary>The group's height in its own space.</summary>
    public float Size { get; set; } = 1;
    public Vector3 Center { get; set; }
    public int ForcedLevel { get; private set; } = -1;

    public LodLevel[] Levels
    {
        get => _levels;
        set
        {
            Show(int.MinValue);
            _levels = value;
            if (IsActiveAndEnabled) LateFrame();
        }
    }

    /// <summary>Shows one level whatever the distance; -1 lets the distance choose again.</summary>
    public void Force(int level)
    {
        ForcedLevel = level;
        if (IsActiveAndEnabled) LateFrame();
    }

    public void RecalculateBounds()
    {
        Bounds? all = null;
        foreach (var level in _levels)
        {
            foreach (var renderer in level.Renderers)
            {
                if (renderer != null) all = all is { } box ? box.Union(renderer.Bounds) : renderer.Bounds;
            }
        }
        if (all is not { } bounds) return;
        Center = Transform.InversePoint(bounds.Center);
        Size = bounds.Size.Y / Math.Max(Transform.WorldScale.Y, 1e-6f);
    }

    public void LateFrame()
    {
        if (_levels.Length == 0) return;
        if (ForcedLevel >= 0) { Show(Math.Min(ForcedLevel, _levels.Length - 1)); return; }
        var camera = Camera.Main;
        if (camera == null) { Show(0); return; }
        var toWorld = Transform.ToWorld;
        var scale = new Vector3(toWorld.M21, toWorld.M22, toWorld.M23).Length();
        var height = camera.ScreenShare(Vector3.Transform(Center, toWorld), Size * scale);
        var level = 0;
        while (level < _levels.Length && height < _levels[level].ScreenHeight) level++;
        Show(level);
    }

    protected override void OnDisabled() => Show(int.MinValue);

    /// <summary>A level beyond the last hides all; the lowest number shows all again.</summary>
    void Show(int shown)
    {
        if (shown == _shown) return;
        _shown = shown;
        for (var i = 0; i < _levels.Length; i++)
        {
            foreach (var renderer in _levels[i].Renderers)
            {
                if (renderer != null) renderer.IsHiddenByLevel = shown != int.MinValue && i != shown;
            }
        }
        // A renderer may stand in several levels: the shown one decides.
        if (shown < 0 || shown >= _levels.Length) return;
        foreach (var renderer in _levels[shown].Renderers)
        {
            if (renderer != null) renderer.IsHiddenByLevel = false;
        }
    }
}
