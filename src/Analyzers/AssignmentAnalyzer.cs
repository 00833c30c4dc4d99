/*
 * Checks C# syntax for two habits: assigning one tuple of values to another, and changing a
 * variable inside a condition. Register ties each check to the kinds of syntax node it needs, and
 * the compiler then calls it for every such node. CheckTuple asks the semantic model for symbols,
 * to tell swaps from plain assignments. CheckCondition works on syntax alone, and leaves nested
 * conditions to the outermost one so that a change is reported once.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports tuples that assign several values at once, and conditions that change a value.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AssignmentAnalyzer() : ProjectAnalyzer(TupleRule, ConditionRule)
{
    static readonly DiagnosticDescriptor TupleRule = new("ENG013", "Several assignments in one statement",
        "Give each assignment a statement of its own", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    static readonly DiagnosticDescriptor ConditionRule = new("ENG014", "Assignment in a condition",
        "Change the value in a statement before the condition", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context)
    {
        context.RegisterSyntaxNodeAction(CheckTuple, SyntaxKind.SimpleAssignmentExpression);
        // The && and || operators are registered themselves, so a change in one of their operands
        // is also found outside an if or loop, as in a plain assignment or an argument.
        context.RegisterSyntaxNodeAction(CheckCondition, SyntaxKind.IfStatement, SyntaxKind.WhileStatement, SyntaxKind.DoStatement, SyntaxKind.ForStatement,
            SyntaxKind.ConditionalExpression, SyntaxKind.LogicalAndExpression, SyntaxKind.LogicalOrExpression, SyntaxKind.WhenClause);
    }

    /// <summary>
    /// Reports (a, b) = (1, 2) but not (a, b) = (b, a). A right side that is a call, as in (a, b) =
    /// Pair(), is not a tuple expression and is passed over.
    /// </summary>
    static void CheckTuple(SyntaxNodeAnalysisContext context)
    {
        if (context.Node is not AssignmentExpressionSyntax { Left: TupleExpressionSyntax targets, Right: TupleExpressionSyntax values } assignment)
            return;
        // Allows swaps, whose right side reads what the left side changes.
        var changed = targets.Arguments.Select(target => SymbolOf(ListOrSelf(target.Expression), context)).OfType<ISymbol>();
        // Takes names at any depth, so (a, b) = (b, a + b) counts as reading b and a. Names
        // without a symbol are dropped.
        var read = values.DescendantNodes().OfType<SimpleNameSyntax>().Select(name => SymbolOf(name, context)).OfType<ISymbol>();
        // One shared symbol is enough to allow the statement. For (list[i], list[j]) = (list[j],
        // list[i]) that symbol is list, which is why targets are reduced to their list first.
        if (!changed.Intersect(read, SymbolEqualityComparer.Default).Any())
            context.ReportDiagnostic(Diagnostic.Create(TupleRule, assignment.GetLocation()));
    }

    /// <summary>Returns the list whose item an expression names, or the expression itself.</summary>
    static ExpressionSyntax ListOrSelf(ExpressionSyntax expression) => expression is ElementAccessExpressionSyntax item ? item.Expression : expression;

    static ISymbol? SymbolOf(ExpressionSyntax expression, SyntaxNodeAnalysisContext context) =>
        context.SemanticModel.GetSymbolInfo(expression, context.CancellationToken).Symbol;

    /// <summary>
    /// For if (a &amp;&amp; b++ &gt; 0) this runs for both the if and the &amp;&amp;. The
    /// &amp;&amp; lies in the condition of the if, so it returns early, and the if reports b++. A
    /// choice in a branch of ?: is not part of that condition, and is checked by itself.
    /// </summary>
    static void CheckCondition(SyntaxNodeAnalysisContext context)
    {
        // Skips parts of a longer condition, which is checked as a whole.
        if (context.Node.AncestorsAndSelf().TakeWhile(IsWithinStatement).Any(static node => ConditionOf(node.Parent)?.Contains(node) == true))
            return;
        // Does not look into lambdas, whose bodies run at another time. IsWithinStatement stops at
        // them as well, so conditions inside a lambda are checked on their own. The two must
        // change together. A for loop without a condition gives an empty list.
        var changes = ConditionOf(context.Node)?.DescendantNodesAndSelf(static node => node is not AnonymousFunctionExpressionSyntax).Where(IsChange) ?? [];
        foreach (var change in changes)
            context.ReportDiagnostic(Diagnostic.Create(ConditionRule, change.GetLocation()));
    }

    /// <summary>
    /// An &amp;&amp; or || counts as its own condition, so both of its operands are searched.
    /// </summary>
    static SyntaxNode? ConditionOf(SyntaxNode? node) => node switch
    {
        IfStatementSyntax statement => statement.Condition,
        WhileStatementSyntax statement => statement.Condition,
        DoStatementSyntax statement => statement.Condition,
        ForStatementSyntax statement => statement.Condition,
        ConditionalExpressionSyntax expression => expression.Condition,
        WhenClauseSyntax clause => clause.Condition,
        BinaryExpressionSyntax expression when IsAndOr(expression) => expression,
        _ => null,
    };

    static bool IsWithinStatement(SyntaxNode node) => node is not (StatementSyntax or AnonymousFunctionExpressionSyntax);

    static bool IsAndOr(SyntaxNode node) => node.IsKind(SyntaxKind.LogicalAndExpression) || node.IsKind(SyntaxKind.LogicalOrExpression);

    /// <summary>
    /// Compound assignments such as += count too. Setting a member in an initializer, as in new
    /// Point { X = 1 }, does not, because it fills a new object. The unary classes also cover
    /// operators such as !a, so their kind is checked.
    /// </summary>
    static bool IsChange(SyntaxNode node) => node switch
    {
        AssignmentExpressionSyntax => node.Parent is not InitializerExpressionSyntax,
        PrefixUnaryExpressionSyntax => node.IsKind(SyntaxKind.PreIncrementExpression) || node.IsKind(SyntaxKind.PreDecrementExpression),
        PostfixUnaryExpressionSyntax => node.IsKind(SyntaxKind.PostIncrementExpression) || node.IsKind(SyntaxKind.PostDecrementExpression),
        _ => false,
    };
}
