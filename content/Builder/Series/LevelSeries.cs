using VYRShareLib;

namespace Builder.Series;

/// <summary>Writes the experience that each level needs, and the stats of each class by level.</summary>
static class LevelSeries
{
    /// <summary>The last level with new zones, equipment or skills.</summary>
    const int LastLevelWithNewContent = 60;

    const int TopLevel = 100;

    public static void Write(string folder)
    {
        WriteExperience(Path.Combine(folder, "ExpHpData.json"));
        WriteClasses(Path.Combine(folder, "PCStatData.json"));
    }

    /// <summary>Returns the experience for killing a normal monster of a level.</summary>
    public static int MonsterExp(int level) => 8 + 4 * level + level * level / 8;

    /// <summary>Writes the experience for each level: level 2 takes about 6 monsters, level 60 about 325.</summary>
    static void WriteExperience(string path)
    {
        var file = new SeriesFile("ExpHpData");
        long sum = 0;
        for (var level = 1; level <= TopLevel; level++)
        {
            var step = level == 1 ? 0 : StepTo(level);
            sum += step;
            file.Add(("level", level), ("exp", step), ("accumulatedExp", sum), ("skillPoint", level == 1 ? 0 : 1), ("growPoint", level < 10 ? 0 : 1));
        }
        file.Write(path);
    }

    /// <summary>Returns the experience from the previous level to the given one, a multiple of 10.</summary>
    static long StepTo(int level)
    {
        var before = level - 1;
        var monsters = 4 + 2.5 * before + before * before / 20.0;
        // Levels above LastLevelWithNewContent offer less, so they need only a third of the experience.
        var divisor = level > LastLevelWithNewContent ? 3 : 1;
        return (long)(MonsterExp(before) * monsters / (10 * divisor)) * 10;
    }

    /// <summary>A stat's value at level 1, and what each further level adds.</summary>
    readonly record struct Line(double First, double Step)
    {
        public int At(int level) => (int)Math.Round(First + Step * (level - 1), MidpointRounding.AwayFromZero);
    }

    static void WriteClasses(string path)
    {
        var file = new SeriesFile("PCStat");
        foreach (var (type, values) in Classes)
        {
            for (var level = 1; level <= TopLevel; level++)
                file.Add([("Lv", level), ("characterClass", $"\"{type}\""), .. Members.Zip(values, (member, line) => (member, (object)line.At(level)))]);
        }
        file.Write(path);
    }

    /// <summary>The stats in the order of the values in <see cref="Classes"/>.</summary>
    static readonly string[] Members =
        ["STR", "DEX", "INT", "CON", "LUK", "dmg", "hitRate", "def", "dodRate", "HP", "skillReduce", "HPRegen", "criRate", "criDmg", "criDodRate", "criDef"];

    /// <summary>The stats of each class. The warrior gains the least health, as his armour protects him better.</summary>
    static readonly (eCharacterClassType Type, Line[] Values)[] Classes =
    [
        .. Both(eCharacterClassType.Melee, [new(14, 1.5), new(8, 0.7), new(5, 0.3), new(14, 1.5), new(6, 0.3), new(9, 1.6), new(22, 2.0), new(8, 0.8), new(8, 0.8), new(250, 30), new(2, 0.15), new(4, 0.30), new(5, 0.05), new(8, 0.6), new(3, 0.05), new(4, 0.40)]),
        .. Both(eCharacterClassType.Sword, [new(9, 0.8), new(14, 1.5), new(5, 0.3), new(9, 1.0), new(9, 0.6), new(8, 1.4), new(24, 2.2), new(7, 1.0), new(16, 1.7), new(240, 38), new(1, 0.08), new(3, 0.20), new(12, 0.10), new(16, 1.1), new(5, 0.08), new(2, 0.20)]),
        .. Both(eCharacterClassType.Range, [new(8, 0.6), new(15, 1.6), new(6, 0.4), new(8, 0.9), new(8, 0.5), new(7, 1.3), new(28, 2.5), new(6, 0.9), new(13, 1.4), new(280, 47), new(1, 0.08), new(3, 0.18), new(9, 0.08), new(12, 0.9), new(4, 0.06), new(2, 0.20)]),
        .. Both(eCharacterClassType.Magic, [new(5, 0.3), new(7, 0.6), new(16, 1.8), new(7, 0.8), new(7, 0.4), new(9, 1.6), new(24, 2.2), new(5, 0.8), new(9, 0.9), new(250, 42), new(4, 0.25), new(2, 0.15), new(7, 0.07), new(14, 1.0), new(3, 0.05), new(2, 0.15)]),
    ];

    /// <summary>Returns the given stats for a class, and stats a tenth higher for its awakened form.</summary>
    static IEnumerable<(eCharacterClassType, Line[])> Both(eCharacterClassType type, Line[] values)
    {
        var awakened = (eCharacterClassType)((int)type + 10);
        return [(type, values), (awakened, [.. values.Select(line => new Line(line.First * 1.1, line.Step * 1.1))])];
    }
}
