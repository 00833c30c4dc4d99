using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Analyzers;

/// <summary>Reports statements on the same line as their if, else or loop, and statements that are not aligned with their block.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BodyAnalyzer() : ProjectAnalyzer(Rule, ColumnRule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG010", "Statement on the line of its if or loop",
        "Put the statement of this '{0}' on a line of its own", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: false);

    static readonly DiagnosticDescriptor ColumnRule = new("ENG011", "Misaligned statement",
        "Indent this statement like the first one of its block", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: false);

    protected override void Register(AnalysisContext context)
    {
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.IfStatement, SyntaxKind.ElseClause, SyntaxKind.ForStatement, SyntaxKind.WhileStatement,
            SyntaxKind.ForEachStatement, SyntaxKind.ForEachVariableStatement);
        context.RegisterSyntaxNodeAction(CheckColumns, SyntaxKind.Block, SyntaxKind.SwitchSection);
    }

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var node = context.Node;
        var body = node.ChildNodes().OfType<StatementSyntax>().Last();
        if (body is (BlockSyntax or EmptyStatementSyntax) || (node is ElseClauseSyntax && body is IfStatementSyntax))
            return;
        // Allows a statement on the same line if the surrounding block is on one line too, as in a short lambda.
        if (node.FirstAncestorOrSelf<BlockSyntax>() is { } block && LineOf(block.OpenBraceToken) == LineOf(node.GetFirstToken()))
            return;
        var first = body.GetFirstToken();
        if (LineOf(first.GetPreviousToken()) == LineOf(first))
            context.ReportDiagnostic(Diagnostic.Create(Rule, body.GetLocation(), node.GetFirstToken().Text));
    }

    /// <summary>Reports misaligned statements. One that is indented like the body of an if above it looks conditional, but is not.</summary>
    static void CheckColumns(SyntaxNodeAnalysisContext context)
    {
        var statements = context.Node is BlockSyntax block ? block.Statements : ((SwitchSectionSyntax)context.Node).Statements;
        var lineStarts = statements.Select(static statement => statement.GetFirstToken())
            .Where(static first => LineOf(first.GetPreviousToken()) != LineOf(first)).ToList();
        foreach (var first in lineStarts.Where(first => ColumnOf(first) != ColumnOf(lineStarts[0])))
            context.ReportDiagnostic(Diagnostic.Create(ColumnRule, first.GetLocation()));
    }

    static int LineOf(SyntaxToken token) => PositionOf(token).Line;
    static int ColumnOf(SyntaxToken token) => PositionOf(token).Character;
    static LinePosition PositionOf(SyntaxToken token) => token.GetLocation().GetLineSpan().StartLinePosition;
}
