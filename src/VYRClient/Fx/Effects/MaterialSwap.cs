using Engine;

namespace VYRClient;

/// <summary>Adds an effect's material to one renderer, and removes it again.</summary>
sealed class MaterialSwap
{
    /// <summary>Materials of the renderer before and during the effect.</summary>
    Material[]? _before, _during;

    /// <param name="replaces">whether the effect's material replaces those of the renderer; false to add it to them</param>
    public void Apply(Renderer renderer, Material material, bool replaces)
    {
        _before = renderer.Materials;
        // Number of the renderer's own materials to keep.
        var kept = replaces ? 0 : _before.Length;
        var length = replaces ? Math.Max(_before.Length, 1) : _before.Length + 1;
        // Reuses the array of the previous play if its length fits.
        if (_during?.Length != length)
            _during = new Material[length];
        Array.Copy(_before, _during, kept);
        _during.AsSpan(kept).Fill(material);
        renderer.Materials = _during;
    }

    public void Remove(Renderer renderer, Material material)
    {
        // Whether another effect has set other materials meanwhile.
        var isChanged = renderer.Materials != _during;
        if (isChanged)
        {
            renderer.RemoveMaterial(material);
            // Drops the array, because the other effect may restore it later.
            _during = null;
        }
        else
        {
            renderer.Materials = _before!;
        }
        _before = null;
    }
}
