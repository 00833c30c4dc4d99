/*
 * Reports the use of listed clocks and random sources in two source folders, whose code must
 * depend on its parameters alone. Check filters by file path first, then resolves each member
 * access to its symbol and looks up "Type.Member" in Banned.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports clocks and global random sources in the game rules and the path search. They run on client and servers and must give the same results.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RulesAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG002", "Wall clock or global random in rules code",
        "Rules code must not use {0}: take the time or the random source as a parameter", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    /// <summary>
    /// Each entry is the simple name of the declaring type, a dot and the member, just as Check
    /// builds it; a namespace in an entry would prevent a match.
    /// </summary>
    static readonly ImmutableHashSet<string> Banned = ImmutableHashSet.Create(
        "DateTime.Now", "DateTime.UtcNow", "DateTime.Today", "DateTimeOffset.Now", "DateTimeOffset.UtcNow",
        "Environment.TickCount", "Environment.TickCount64", "Stopwatch.GetTimestamp", "Random.Shared");

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.SimpleMemberAccessExpression);

    static void Check(SyntaxNodeAnalysisContext context)
    {
        // Windows paths have backslashes, which the folder names below would not match.
        var path = context.Node.SyntaxTree.FilePath.Replace('\\', '/');
        if (!path.Contains("/VYRShareLib/Rules/") && !path.Contains("/VYRShareLib/Paths/"))
            return;
        var node = (MemberAccessExpressionSyntax)context.Node;
        var symbol = context.SemanticModel.GetSymbolInfo(node, context.CancellationToken).Symbol;
        // Skips what has no containing type: in `System.DateTime.Now`, the inner `System.DateTime`
        // ends here, and the whole expression is looked up as "DateTime.Now".
        if (symbol?.ContainingType is null)
            return;
        var name = symbol.ContainingType.Name + "." + symbol.Name;
        if (Banned.Contains(name))
            context.ReportDiagnostic(Diagnostic.Create(Rule, node.GetLocation(), name));
    }
}
