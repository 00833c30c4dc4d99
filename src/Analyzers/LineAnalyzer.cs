using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Analyzers;

/// <summary>
/// Reports lines of code longer than the <c>max_line_length</c> of .editorconfig. Literals and comments do not count, and rows of a table
/// may have any length.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LineAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG019", "Line too long",
        "Break this line: without its literals it is longer than {0} characters", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxTreeAction(Check);

    static void Check(SyntaxTreeAnalysisContext context)
    {
        var options = context.Options.AnalyzerConfigOptionsProvider.GetOptions(context.Tree);
        if (!options.TryGetValue("max_line_length", out var value) || !int.TryParse(value, out var limit))
            return;
        var root = context.Tree.GetRoot(context.CancellationToken);
        foreach (var line in context.Tree.GetText(context.CancellationToken).Lines)
        {
            if (line.Span.Length > limit && CodeLength(root, line) > limit)
                context.ReportDiagnostic(Diagnostic.Create(Rule, Location.Create(context.Tree, line.Span), limit));
        }
    }

    /// <summary>Returns the length of a line up to its last token, without its literals; 0 for a row of a table.</summary>
    static int CodeLength(SyntaxNode root, TextLine line)
    {
        var tokens = root.DescendantTokens(line.Span).Where(token => line.Span.Contains(token.SpanStart)).ToList();
        if (tokens.Count == 0 || IsRow(tokens[0]))
            return 0;
        var end = tokens[tokens.Count - 1].Span.End;
        return end - line.Start - tokens.Where(IsLiteral).Sum(static token => token.Span.Length);
    }

    static bool IsLiteral(SyntaxToken token) =>
        token.Parent is LiteralExpressionSyntax || token.Parent!.FirstAncestorOrSelf<InterpolatedStringExpressionSyntax>() is not null;

    /// <summary>Whether an element of a collection or initializer, an attribute or a case of a switch expression begins with this token.</summary>
    static bool IsRow(SyntaxToken first) =>
        first.Parent!.AncestorsAndSelf().TakeWhile(node => node.SpanStart == first.SpanStart).Any(static node =>
            node is CollectionElementSyntax or AttributeListSyntax or SwitchExpressionArmSyntax || node.Parent is InitializerExpressionSyntax);
}
