/*
 * Reports the body of an if, else, for, foreach or while that begins on the line where its header
 * ends. Check finds the body, lets off the accepted forms, then compares the lines of two
 * neighbouring tokens.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Engine.Analyzers;

/// <summary>What an if, an else or a loop decides stands on a line of its own.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BodyAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// Stays silent until the configuration sets a severity for this id.
    /// </summary>
    static readonly DiagnosticDescriptor Rule = new("ENG010", "Statement behind its if or loop",
        "What this {0} decides belongs on a line of its own", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: false);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.IfStatement, SyntaxKind.ElseClause, SyntaxKind.ForStatement, SyntaxKind.WhileStatement,
            SyntaxKind.ForEachStatement, SyntaxKind.ForEachVariableStatement);
    }

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var node = context.Node;
        // The else of an if is a clause and not a statement, so the last child statement is the
        // body for each registered kind.
        var body = node.ChildNodes().OfType<StatementSyntax>().Last();
        // Blocks, a lone `;` as in `while (Next());`, and `else if` may stay on the line.
        if (body is BlockSyntax or EmptyStatementSyntax || node is ElseClauseSyntax && body is IfStatementSyntax)
            return;
        // A lambda that fits on one line may stay on it.
        if (node.FirstAncestorOrSelf<BlockSyntax>() is { } block && LineOf(block.OpenBraceToken) == LineOf(node.GetFirstToken()))
            return;
        // The token before the body is the closing parenthesis or `else`, so a condition may span
        // several lines: only its end counts.
        var first = body.GetFirstToken();
        if (LineOf(first.GetPreviousToken()) == LineOf(first))
            context.ReportDiagnostic(Diagnostic.Create(Rule, body.GetLocation(), node.GetFirstToken().Text));
    }

    static int LineOf(SyntaxToken token) => token.GetLocation().GetLineSpan().StartLinePosition.Line;
}
