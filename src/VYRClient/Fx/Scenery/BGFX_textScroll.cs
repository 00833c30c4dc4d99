using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Scrolls the textures of its renderer, also while the game is paused.</summary>
public class BGFX_textScroll : Component, IEachFrame
{
    public string[] texNames = ["_MainTex"];
    public float USpeed, VSpeed, uOffset, vOffset;
    public bool randomStartOffsetU, randomStartOffsetV;

    /// <summary>Whether to scroll the textures on all objects that share the material, not only on this one.</summary>
    public bool sharedMat;

    Renderer? _renderer;

    public Vector2 offset { get; private set; }

    public void EachFrame()
    {
        if (_renderer == null)
            return;
        var material = sharedMat ? _renderer.Material : _renderer.OwnMaterial();
        if (material == null)
            return;
        var uOff = (float)((uOffset + USpeed * Clock.RealTime) % 1);
        var vOff = (float)((vOffset + VSpeed * Clock.RealTime) % 1);
        offset = new Vector2(uOff, vOff);
        foreach (var name in texNames)
            material.SetTextureOffset(name, offset);
    }

    protected override void OnStart()
    {
        _renderer = GetComponent<Renderer>();
        uOffset += randomStartOffsetU ? ThreadSafeRandom.Instance.NextSingle() : 0;
        vOffset += randomStartOffsetV ? ThreadSafeRandom.Instance.NextSingle() : 0;
    }
}
