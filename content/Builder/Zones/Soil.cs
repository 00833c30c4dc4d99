using System.Numerics;
using Builder.Models;

namespace Builder.Zones;

/// <summary>The colours of a zone's ground and water. A green land by a sandy shore is what it begins with.</summary>
sealed class Soil(ZoneElement? chosen)
{
    public Vector3 Grass { get; } = Ground(chosen, "grass", 0x88AE4A);
    public Vector3 LightGrass { get; } = Ground(chosen, "light", 0x9AB44E);
    public Vector3 Meadow { get; } = Ground(chosen, "meadow", 0x46863F);
    public Vector3 Rock { get; } = Ground(chosen, "rock", 0x938B80);
    public Vector3 Sand { get; } = Ground(chosen, "sand", 0xE2D09C);
    public Vector3 Earth { get; } = Ground(chosen, "earth", 0xB09468);
    public Vector3 Paving { get; } = Ground(chosen, "paving", 0xB3A896);
    public Vector3 Bed { get; } = Ground(chosen, "bed", 0x8C8A62);

    /// <summary>Where the sun has parched it, or feet have worn it.</summary>
    public Vector3 DryGrass => Vector3.Lerp(LightGrass, Earth, 0.28f);

    public Vector3 Shallow { get; } = Tone(chosen, "shallow", 0x79C3B8).Linear * 0.56f;
    public Vector3 Deep { get; } = Tone(chosen, "deep", 0x2F7FA3).Linear * 0.56f;

    /// <summary>How thickly grass and flowers stand, from 0 to 1, and how many of them are ferns.</summary>
    public float Lushness { get; } = chosen?.Number("lush", 1) ?? 1;
    public float Ferns { get; } = chosen?.Number("ferns", 0) ?? 0;

    /// <summary>How deep the shadows are that clouds or crowns lay on the land, from 0 to 1, and how many metres wide.</summary>
    public float Gloom { get; } = chosen?.Number("gloom", 0) ?? 0;
    public float GloomWidth { get; } = chosen?.Number("wide", 40) ?? 40;

    /// <summary>How brightly molten rock shines; 0 for water.</summary>
    public float Glow { get; } = chosen?.Number("glow", 0) ?? 0;

    /// <summary>Sun and sky together brighten even ground: the colours are as they look in that light.</summary>
    public static Vector3 Lit(PartMaterial partMaterial) => partMaterial.Linear * 0.8f;

    static Vector3 Ground(ZoneElement? chosen, string name, int usual) => Lit(Tone(chosen, name, usual));

    static PartMaterial Tone(ZoneElement? chosen, string name, int usual) => chosen?.Colour(name, usual) ?? usual;
}
