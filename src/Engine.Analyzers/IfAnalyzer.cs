/*
 * Reports an if whose statement, unless it is a block, begins on the line of the closing
 * parenthesis. Check does all the work on each if statement alone, with no state between calls, so
 * it can run concurrently.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Engine.Analyzers;

/// <summary>What an if decides stands on a line of its own.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class IfAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// Shares its id with the rule of BodyAnalyzer, so one severity setting for ENG010 governs
    /// both.
    /// </summary>
    static readonly DiagnosticDescriptor Rule = new("ENG010", "Statement behind its if",
        "What this if decides belongs on a line of its own", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: false);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.IfStatement);
    }

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var node = (IfStatementSyntax)context.Node;
        // A lambda that fits on one line may stay on it.
        if (node.Parent is BlockSyntax block && LineOf(block.OpenBraceToken) == LineOf(node.IfKeyword))
            return;
        // In `if (a) return;` both tokens are on one line, so `return;` is reported. An `else if`
        // is visited as an if of its own.
        if (node.Statement is not BlockSyntax && LineOf(node.CloseParenToken) == LineOf(node.Statement.GetFirstToken()))
            context.ReportDiagnostic(Diagnostic.Create(Rule, node.Statement.GetLocation()));
    }

    static int LineOf(SyntaxToken token) => token.GetLocation().GetLineSpan().StartLinePosition.Line;
}
