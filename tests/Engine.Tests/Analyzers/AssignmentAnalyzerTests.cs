/*
 * Checks AssignmentAnalyzer on single statements placed in the body of a small Shop class. ENG013
 * concerns tuple assignments, ENG014 assignments inside conditions.
 */
using Analyzers;

namespace EngineTests;

public class AssignmentAnalyzerTests
{
    /// <summary>
    /// A tuple assignment passes if its right side reads a target, as in a swap, or is a single
    /// call. Reading other.level does not excuse (other.gold, gold), because it is not a target
    /// there. Object initializers and lambda bodies within a condition do not count as its
    /// assignments.
    /// </summary>
    [Theory]
    [InlineData("(gold, level) = (1, 2);", "ENG013")]
    [InlineData("System.Action later = () => (gold, level) = (1, 2);", "ENG013")]
    [InlineData("(gold, level) = (level, gold);", null)]
    [InlineData("(gold, level) = Price();", null)]
    [InlineData("var other = this; (other.gold, gold) = (other.level, 2);", "ENG013")]
    [InlineData("var other = this; (other.gold, other.level) = (other.level, other.gold);", null)]
    [InlineData("if (++gold > 5) level = 1;", "ENG014")]
    [InlineData("if (++gold > 5 && level > 1) level = 1;", "ENG014")]
    [InlineData("switch (level) { case 1 when gold++ > 5: break; }", "ENG014")]
    [InlineData("while ((gold = level) > 0) level--;", "ENG014")]
    [InlineData("var isRich = level > 3 && gold-- > 5 && level < 9;", "ENG014")]
    [InlineData("level = gold++ > 5 ? 1 : 2;", "ENG014")]
    [InlineData("if (new Shop { gold = 1 }.gold > 0) gold++;", null)]
    [InlineData("for (var i = 0; i < 5; i++) gold += i;", null)]
    [InlineData("if (Wait(() => gold++)) level = 1;", null)]
    public async Task Hidden_assignments_are_reported(string statement, string? id)
    {
        var found = await AnalyzerRun.Check($$"""
            class Shop
            {
                int gold, level;
                void Sell() { {{statement}} }
                (int, int) Price() => (gold, level);
                bool Wait(System.Action then) => then != null;
            }
            """, new AssignmentAnalyzer());
        // Compares the whole list, so a second report of the same id fails too.
        Assert.Equal(id is null ? [] : [id], found);
    }
}
