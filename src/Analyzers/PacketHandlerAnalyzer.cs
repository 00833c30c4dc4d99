/*
 * Checks the [Packet] marks on the methods of each named type, and reports at most one mistake for
 * each mark. Check tests in turn whether the method can be bound, whether the marked id is that of
 * the message, and whether the id is already taken in this type. IsHandler and IdOf supply the
 * facts about the types, and PacketHandlerGenerator.CanBeBound judges the method.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>Reports methods marked with [Packet] that would never get a message, or the wrong one.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PacketHandlerAnalyzer() : ProjectAnalyzer(Rule)
{
    static readonly DiagnosticDescriptor Rule = new("ENG003", "Packet handler that cannot work", "{0} {1}", "Engine", DiagnosticSeverity.Error, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSymbolAction(Check, SymbolKind.NamedType);

    static void Check(SymbolAnalysisContext context)
    {
        var handler = (INamedTypeSymbol)context.Symbol;
        // Maps an id to the last method marked with it. The parts of a partial class share one
        // symbol, so duplicates are found across its files.
        var handled = new Dictionary<int, string>();
        foreach (var method in handler.GetMembers().OfType<IMethodSymbol>())
        {
            foreach (var mark in method.GetAttributes())
            {
                if (mark.AttributeClass?.Name != "PacketAttribute" || mark.ConstructorArguments.Length != 2)
                    continue;
                // The value is boxed in the type of the attribute's parameter, so the id must be
                // declared as ushort to match.
                if (mark.ConstructorArguments[0].Value is not ushort id || mark.ConstructorArguments[1].Value is not ITypeSymbol message)
                    continue;
                var canBeBound = IsHandler(handler) && PacketHandlerGenerator.CanBeBound(method);
                string? mistake = null;
                if (!canBeBound)
                    mistake = "must be a public void method of a PacketHandler that takes one IPacket";
                else if (IdOf(message) != id)
                    mistake = $"is marked with {id}, which is not the id of {message.Name}";
                else if (handled.TryGetValue(id, out var other))
                    mistake = $"handles {message.Name}, which {other} handles already";
                // Stores the id even after a mistake. If A, B and C are all marked with 7, the
                // report on B names A, and the one on C names B.
                handled[id] = method.Name;
                if (mistake is not null)
                    context.ReportDiagnostic(Diagnostic.Create(Rule, method.Locations[0], method.Name, mistake));
            }
        }
    }

    static bool IsHandler(INamedTypeSymbol? type) => type is not null && (type.Name == "PacketHandler" || IsHandler(type.BaseType));

    static int IdOf(ITypeSymbol message)
    {
        var mark = message.GetAttributes().FirstOrDefault(static mark => mark.AttributeClass?.Name == "MessageAttribute");
        // No ushort equals -1, so a message without a MessageAttribute fails the comparison of
        // ids.
        return mark is null ? -1 : Convert.ToInt32(mark.ConstructorArguments[0].Value);
    }
}
