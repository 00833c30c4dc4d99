using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>A method marked with [Packet] that would never get its message, or the wrong one, does not compile.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PacketHandlerAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Rule = new("ENG003", "Packet handler that cannot work", "{0} {1}", "Engine", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    static void Check(SymbolAnalysisContext context)
    {
        var handler = (INamedTypeSymbol)context.Symbol;
        var taken = new Dictionary<int, string>();
        foreach (var method in handler.GetMembers().OfType<IMethodSymbol>())
        {
            foreach (var mark in method.GetAttributes())
            {
                if (mark.AttributeClass?.Name != "PacketAttribute" || mark.ConstructorArguments.Length != 2)
                    continue;
                if (mark.ConstructorArguments[0].Value is not ushort id || mark.ConstructorArguments[1].Value is not ITypeSymbol message)
                    continue;
                var mistake = !IsHandler(handler) || !PacketHandlerGenerator.CanBeBound(method) ? "must be a public void method of a PacketHandler that takes one IPacket"
                    : IdOf(message) != id ? $"is marked with {id}, which is not the id of {message.Name}"
                    : taken.TryGetValue(id, out var other) ? $"takes {message.Name}, which {other} takes already"
                    : null;
                taken[id] = method.Name;
                if (mistake is not null)
                    context.ReportDiagnostic(Diagnostic.Create(Rule, method.Locations[0], method.Name, mistake));
            }
        }
    }

    static bool IsHandler(INamedTypeSymbol? type) => type is not null && (type.Name == "PacketHandler" || IsHandler(type.BaseType));

    static int IdOf(ITypeSymbol message) =>
        message.GetAttributes().FirstOrDefault(static mark => mark.AttributeClass?.Name == "MessageAttribute") is { } found ? Convert.ToInt32(found.ConstructorArguments[0].Value) : -1;
}
