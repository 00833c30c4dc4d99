using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports statements on the same line as their if, else or loop.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BodyAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG010", "Statement on the line of its if or loop",
        "Put the statement of this '{0}' on a line of its own", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: false);

    protected override void Register(AnalysisContext context) =>
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.IfStatement, SyntaxKind.ElseClause, SyntaxKind.ForStatement, SyntaxKind.WhileStatement,
            SyntaxKind.ForEachStatement, SyntaxKind.ForEachVariableStatement);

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

    static int LineOf(SyntaxToken token) => token.GetLocation().GetLineSpan().StartLinePosition.Line;
}
