/*
 * Checks four analyzers of hard-to-read expressions together, on members placed in a small Shop
 * class. Each case names the one id expected from the whole set, or null for none.
 */
using Analyzers;
using Microsoft.CodeAnalysis.Diagnostics;

namespace EngineTests;

public class DenseExpressionTests
{
    /// <summary>
    /// All rules run on each case, so a case also shows that the other three stay silent on it.
    /// </summary>
    static readonly DiagnosticAnalyzer[] Rules = [new PatternAnalyzer(), new ConditionalAnalyzer(), new DefaultAnalyzer(), new ShiftAnalyzer()];

    /// <summary>
    /// A negated pattern fails on a negative or nested test, but "next: { }" passes. A chain of
    /// conditionals passes with one branch per line, unless a condition is itself compound, as in
    /// "gold &gt; 2 &amp;&amp; gold &lt; 5". A bare default is reported for DayOfWeek and DateTime,
    /// not for a type parameter or a tuple. Opposite shifts by the same amount are reported across
    /// two members, not within one expression.
    /// </summary>
    [Theory]
    [InlineData("bool IsBusy() => next is not { isOpen: false };", "ENG015")]
    [InlineData("bool IsBusy() => next is not { gold: not 0 };", "ENG015")]
    [InlineData("bool IsBusy() => next is not { next: { isOpen: true } };", "ENG015")]
    [InlineData("bool IsBusy() => next is not { next: { } };", null)]
    [InlineData("bool IsBusy() => next is not { isOpen: true, gold: > 0 };", null)]
    [InlineData("bool IsBusy() => next is { isOpen: false };", null)]
    [InlineData("int Price() => isOpen ? 1 : gold > 2 ? 3 : 4;", "ENG016")]
    [InlineData("int Price() => isOpen ? 1\n: gold > 2 && gold < 5 ? 3\n: 4;", "ENG016")]
    [InlineData("int Price() => isOpen ? 1\n: gold > 2 ? 3\n: 4;", null)]
    [InlineData("int Price() => isOpen ? next?.gold ?? 1 : 2;", "ENG016")]
    [InlineData("int Price() => 2 * (isOpen ? 1 : throw new Exception());", "ENG016")]
    [InlineData("int Price() => isOpen ? 1 : throw new Exception();", null)]
    [InlineData("DayOfWeek Day() => isOpen ? DayOfWeek.Monday : default;", "ENG017")]
    [InlineData("DateTime Day() { return default; }", "ENG017")]
    [InlineData("T Best<T>(T one) => isOpen ? one : default;", null)]
    [InlineData("(int, int) Place() => isOpen ? (1, 2) : default;", null)]
    [InlineData("int Pack() => gold << 4; int Unpack() => gold >> 4;", "ENG018")]
    [InlineData("int Pack() => gold << 4 | 1; int Unpack() => gold >> 4;", "ENG018")]
    [InlineData("int Pack() => gold << 4; int Unpack() => gold >> 2;", null)]
    [InlineData("int Mix() => (gold << 4) ^ (gold >> 4);", null)]
    public async Task Dense_expressions_are_reported(string member, string? id)
    {
        var found = await AnalyzerRun.Check($$"""
            using System;
            class Shop
            {
                public bool isOpen;
                public int gold;
                public Shop next;
                {{member}}
            }
            """, Rules);
        Assert.Equal(id is null ? [] : [id], found);
    }
}
