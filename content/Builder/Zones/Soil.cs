using System.Numerics;
using Builder.Models;

namespace Builder.Zones;

/// <summary>Colours, plants and shadows of a zone's ground and water, from "soil" in the recipe.</summary>
sealed class Soil(ZoneElement? recipe)
{
    public Vector3 Grass { get; } = Ground(recipe, "grass", 0x88AE4A);
    public Vector3 LightGrass { get; } = Ground(recipe, "light", 0x9AB44E);
    public Vector3 Meadow { get; } = Ground(recipe, "meadow", 0x46863F);
    public Vector3 Rock { get; } = Ground(recipe, "rock", 0x938B80);
    public Vector3 Sand { get; } = Ground(recipe, "sand", 0xE2D09C);
    public Vector3 Earth { get; } = Ground(recipe, "earth", 0xB09468);
    public Vector3 Paving { get; } = Ground(recipe, "paving", 0xB3A896);
    public Vector3 Bed { get; } = Ground(recipe, "bed", 0x8C8A62);

    /// <summary>Grass that is dry from the sun or worn by feet.</summary>
    public Vector3 DryGrass => Vector3.Lerp(LightGrass, Earth, 0.28f);

    public Vector3 Shallow { get; } = Tone(recipe, "shallow", 0x79C3B8).Linear * 0.56f;
    public Vector3 Deep { get; } = Tone(recipe, "deep", 0x2F7FA3).Linear * 0.56f;

    /// <summary>Density of grass and flowers, 0 to 1.</summary>
    public float Lushness { get; } = recipe?.Number("lush", 1) ?? 1;

    /// <summary>Fraction of the plants that are ferns, 0 to 1.</summary>
    public float Ferns { get; } = recipe?.Number("ferns", 0) ?? 0;

    /// <summary>Darkness of the shadows of clouds or tree crowns, 0 to 1.</summary>
    public float Gloom { get; } = recipe?.Number("gloom", 0) ?? 0;
    /// <summary>Size in metres of the shadows of clouds or tree crowns.</summary>
    public float GloomWidth { get; } = recipe?.Number("wide", 40) ?? 40;

    /// <summary>Brightness of the glow if the zone has molten rock in place of water; 0 for water.</summary>
    public float Glow { get; } = recipe?.Number("glow", 0) ?? 0;

    /// <summary>Converts a colour to linear light and darkens it, because sun and sky together brighten level ground.</summary>
    public static Vector3 Lit(PartMaterial colour) => colour.Linear * 0.8f;

    static Vector3 Ground(ZoneElement? recipe, string name, int usual) => Lit(Tone(recipe, name, usual));

    static PartMaterial Tone(ZoneElement? recipe, string name, int usual) => recipe?.Colour(name, usual) ?? usual;
}
