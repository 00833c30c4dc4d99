/*
 * Reports a call that stands alone as a statement, where C# drops its value, if it returns an
 * eCommonResult; a result that is assigned or tested makes a different operation and passes.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers;

/// <summary>Reports calls whose result code is ignored. The caller could, for example, miss that a payment has failed.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ResultCodeAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG012", "Ignored result code",
        "{0} can fail without an exception: check the result code that it returns", "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterOperationAction(Check, OperationKind.ExpressionStatement);

    static void Check(OperationAnalysisContext context)
    {
        var operation = ((IExpressionStatementOperation)context.Operation).Operation;
        // In `a?.b?.Pay()` the call is nested in two conditional accesses, so this unwraps one per
        // round until the call is left.
        while (operation is IConditionalAccessOperation access)
            operation = access.WhenNotNull;
        // Compares only the simple name of the return type, so renaming eCommonResult would
        // silence the rule without an error.
        if (operation is IInvocationOperation { TargetMethod: var method } && method.ReturnType.Name == "eCommonResult")
            context.ReportDiagnostic(Diagnostic.Create(Rule, operation.Syntax.GetLocation(), method.Name));
    }
}
