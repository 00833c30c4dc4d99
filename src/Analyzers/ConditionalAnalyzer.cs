/*
 * Reports a ?: expression when one of its branches holds a further decision. Check runs for each
 * such expression, strips parentheses from both branches, and tests them for a nested choice, a ??
 * and a throw. Two forms are allowed: a ladder of simple questions on separate lines, and a throw
 * where the whole expression is the value returned or assigned. An expression gets one report even
 * if several reasons apply.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports conditional expressions that contain another one, <c>??</c> or <c>throw</c> in a branch.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ConditionalAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG016", "Conditional expression with a decision in a branch",
        "Write a row of if and return, a switch, or a ladder with one plain question in each line", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.ConditionalExpression);

    static void Check(SyntaxNodeAnalysisContext context)
    {
        var choice = (ConditionalExpressionSyntax)context.Node;
        // Without this, a ? (b ? 1 : 2) : 3 would pass, as the branch would be seen as
        // parentheses.
        var whenTrue = WithoutParentheses(choice.WhenTrue);
        var whenFalse = WithoutParentheses(choice.WhenFalse);
        // A choice in the true branch is always reported. One in the false branch passes if
        // IsLadder accepts the pair, and each later rung is compared with its successor when Check
        // runs for it.
        var isNested = whenTrue is ConditionalExpressionSyntax || (whenFalse is ConditionalExpressionSyntax next && !IsLadder(choice, next));
        // Only the branch itself counts: a ? b ?? c : d is reported, but a ? F(b ?? c) : d is not.
        var hasFallback = whenTrue.IsKind(SyntaxKind.CoalesceExpression) || whenFalse.IsKind(SyntaxKind.CoalesceExpression);
        // Allows return ok ? value : throw error, but reports the same expression as an argument
        // of a call.
        var hidesThrow = (whenTrue is ThrowExpressionSyntax || whenFalse is ThrowExpressionSyntax) && !IsWholeValue(choice);
        if (isNested || hasFallback || hidesThrow)
            context.ReportDiagnostic(Diagnostic.Create(Rule, choice.GetLocation()));
    }

    /// <summary>
    /// Calls itself until no pair is left, so ((x)) gives x.
    /// </summary>
    static ExpressionSyntax WithoutParentheses(ExpressionSyntax expression) =>
        expression is ParenthesizedExpressionSyntax inner ? WithoutParentheses(inner.Expression) : expression;

    /// <summary>Whether both expressions ask one question each, on lines of their own.</summary>
    static bool IsLadder(ConditionalExpressionSyntax choice, ConditionalExpressionSyntax next) =>
        IsPlain(choice.Condition) && IsPlain(next.Condition) && LineOf(choice.Condition) != LineOf(next.Condition);

    static bool IsPlain(ExpressionSyntax condition) => !condition.IsKind(SyntaxKind.LogicalAndExpression) && !condition.IsKind(SyntaxKind.LogicalOrExpression);

    static int LineOf(SyntaxNode node) => node.GetLocation().GetLineSpan().StartLinePosition.Line;

    /// <summary>Whether a statement or member only returns or assigns the expression.</summary>
    static bool IsWholeValue(ExpressionSyntax expression) => expression.Parent switch
    {
        ReturnStatementSyntax or ArrowExpressionClauseSyntax or EqualsValueClauseSyntax or LambdaExpressionSyntax or SwitchExpressionArmSyntax => true,
        AssignmentExpressionSyntax assignment => assignment.Parent is not InitializerExpressionSyntax,
        _ => false,
    };
}
