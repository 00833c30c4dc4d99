/*
 * Turns a built Zone into the XML text of its scene. Write appends the parts in turn to one
 * StringBuilder: air, mood, plant cover, lamps, effects, ground, water, landmarks and scenery. For
 * a zone with cells, ZoneCells.Describe adds the loading components instead of the scenery, and
 * ZoneCells calls Scenery itself for the scene of each sub-scene. Both classes format numbers with
 * Number and Numbers, so a change to these affects cell files too. No state is kept between calls.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Builder.Zones;

/// <summary>Creates the text of a zone's scene file.</summary>
static class ZoneScene
{
    /// <summary>
    /// Values are ready-made text, so they bypass Number, which would round 0.008 to 0.01. If the
    /// recipe's air has only FogStart="50", the result has FogStart 50 and the other two values
    /// from here.
    /// </summary>
    static readonly (string Name, string Value)[] ClearAir = [("FogStart", "80"), ("FogDensity", "0.008"), ("SunPower", "1.15")];

    public static string Write(Zone zone, IReadOnlyCollection<string> groundModels)
    {
        var text = new StringBuilder("<scene>\n");
        AddAir(text, zone);
        text.Append($"  <use template=\"effects/moods/{zone.Mood}\"/>\n");
        var soil = zone.Terrain.Soil;
        text.Append($"  <obj name=\"Cover\" layer=\"map_Background\"><comp class=\"Vegetation\" maps=\"map/{zone.Name}\" ferns=\"{Number(soil.Ferns)}\"/></obj>\n");
        foreach (var lamp in zone.Lamps)
        {
            // X6 pads with zeros to the RRGGBB form, so 0x52 becomes 000052.
            text.Append($"  <obj name=\"Lamp\" pos=\"{Numbers(lamp.Place)}\"><comp class=\"Light\" Kind=\"Point\" Color=\"{lamp.Colour:X6}\"");
            text.Append($" Intensity=\"{Number(lamp.Power)}\" Range=\"{Number(lamp.Reach)}\" CastsShadows=\"0\"/></obj>\n");
        }
        foreach (var (name, place) in zone.Effects)
            text.Append($"  <use template=\"effects/scenery/{name}\" pos=\"{Numbers(place)}\"/>\n");
        text.Append("  <obj name=\"Terrain\" layer=\"map_MovableGround\">\n    <comp class=\"TerrainOptionSettings\"/>\n");
        text.Append($"    <comp class=\"ZoneGround\" maps=\"map/{zone.Name}\" grain=\"map/ground/grain\" earth=\"{Hex(soil.Earth)}\" paving=\"{Hex(soil.Paving)}\"/>\n");
        foreach (var model in groundModels.Where(model => !IsWater(model)))
            text.Append($"    <model file=\"map/{zone.Name}/{model}\"/>\n");
        // Zone.Scenery leaves passages out, so they are written only here, on the ground's layer,
        // even in streamed zones.
        foreach (var bridge in zone.Placements.Where(placement => placement.IsPassage))
            Add(text, bridge);
        text.Append("  </obj>\n  <obj name=\"Water\" layer=\"map_Background\">\n    ");
        text.Append($"<comp class=\"WaterSurface\" glow=\"{Number(soil.Glow)}\"/>\n");
        foreach (var model in groundModels.Where(IsWater))
            text.Append($"    <model file=\"map/{zone.Name}/{model}\"/>\n");
        text.Append("  </obj>\n");
        text.Append("  <obj name=\"Landmarks\" layer=\"map_Background\">\n    <comp class=\"CameraCollision\"/>\n");
        foreach (var landmark in zone.Landmarks)
            Add(text, landmark);
        text.Append("  </obj>\n");
        // Streamed zones have their scenery in separate files.
        if (zone.Cells != null)
            zone.Cells.Describe(text);
        else
            text.Append(Scenery(zone.Scenery));
        return text.Append("</scene>\n").ToString();
    }

    /// <summary>
    /// The match is case-sensitive and puts each ground model under either Water or Terrain, never
    /// both.
    /// </summary>
    static bool IsWater(string groundModel) => groundModel.StartsWith("Water", StringComparison.Ordinal);

    static void AddAir(StringBuilder text, Zone zone)
    {
        // The recipe's values come first, so that they replace those of a clear day.
        var air = (zone.Air?.Values ?? []).Concat(ClearAir).DistinctBy(value => value.Name);
        text.Append($"  <obj name=\"Air\"><comp class=\"Atmosphere\" {Attributes(air)}/></obj>\n");
        foreach (var local in zone.LocalAirs)
        {
            var at = local.Place("at");
            // Local airs get no clear-day values, only their own. "at" is dropped because it is no
            // property of Atmosphere; it becomes pos, with height 0.
            text.Append($"  <obj name=\"LocalAir\" pos=\"{Numbers(new Vector3(at.X, 0, at.Y))}\"><comp class=\"Atmosphere\" {Attributes(local.Values.Where(value => value.Name != "at"))}/></obj>\n");
        }
    }

    static string Attributes(IEnumerable<(string Name, string Value)> values) => string.Join(" ", values.Select(value => $"{value.Name}=\"{value.Value}\""));

    public static string Scenery(IEnumerable<Placement> placements)
    {
        var text = new StringBuilder("  <obj name=\"Scenery\" layer=\"map_Background\">\n    <comp class=\"CameraCollision\"/>\n");
        foreach (var placement in placements)
            Add(text, placement);
        return text.Append("  </obj>\n").ToString();
    }

    static void Add(StringBuilder text, Placement placement)
    {
        // Holds the tag together with its first attribute's name, so the next line yields <model
        // file="..."> or <use template="...">.
        var element = placement.Asset.StartsWith("models/", StringComparison.Ordinal) ? "model file" : "use template";
        text.Append($"    <{element}=\"{placement.Asset}\" pos=\"{Numbers(placement.Place)}\" angles=\"0 {Number(placement.Turn)} 0\" scale=\"{Numbers(new Vector3(placement.Size))}\"/>\n");
    }

    static string Hex(Vector3 light) => Convert.ToHexString(SoilMaps.OnScreen(light));

    public static string Numbers(Vector3 v) => $"{Number(v.X)} {Number(v.Y)} {Number(v.Z)}";

    /// <summary>
    /// Rounds to two decimals, so 0.004 becomes 0. The invariant culture keeps the decimal point; a
    /// decimal comma would clash with the commas that separate bounds in ZoneCells.
    /// </summary>
    public static string Number(float value) => value.ToString("0.##", CultureInfo.InvariantCulture);
}
