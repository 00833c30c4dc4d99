/*
 * Registers the pipelines that turn attributed types into source files. Three providers find
 * messages, records and enumerations, and each result carries a model, its used numbers and its
 * mistakes, which then go separate ways: mistakes and duplicate numbers become diagnostics, models
 * become codec classes. The dictionary members of messages and records are gathered into one list
 * of entry classes. Messages, records, enumerations and those entries finally meet in one registry
 * source. The helper methods only build or reshape providers, apart from ReportDuplicates, which
 * runs when output is produced.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;

namespace VYRShareLib.Codecs.Wire;

/// <summary>Generates the message codec from the attributes of messages, records and enumerations.</summary>
[Generator]
public sealed class WireGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The predicate accepts every node because the attribute lookup has already narrowed them
        // down. The lookup needs the full metadata name, including the Attribute suffix.
        var messages = context.SyntaxProvider.ForAttributeWithMetadataName("VYRShareLib.MessageAttribute", (_, _) => true, WireDescription.ReadMessage);
        var records = context.SyntaxProvider.ForAttributeWithMetadataName("VYRShareLib.WireRecordAttribute", (_, _) => true, WireDescription.ReadRecord);
        var enums = context.SyntaxProvider.ForAttributeWithMetadataName("VYRShareLib.WireEnumAttribute", (_, _) => true, WireDescription.ReadEnum);

        Report(context, messages);
        Report(context, records);
        Report(context, enums);
        // Keys and message ids must be unique in the project.
        var usedNumbers = NumbersOf(messages).Collect().Combine(NumbersOf(records).Collect()).Combine(NumbersOf(enums).Collect());
        // Collects all three kinds into one step because a number can clash across kinds, such as
        // a record and an enumeration with the same key.
        context.RegisterSourceOutput(usedNumbers, static (output, all) =>
        {
            var ((ofMessages, ofRecords), ofEnums) = all;
            ReportDuplicates(output, [.. ofMessages, .. ofRecords, .. ofEnums]);
        });

        var messageModels = Models(messages);
        var recordModels = Models(records);
        var enumModels = Models(enums);
        context.RegisterSourceOutput(messageModels, static (output, type) => output.AddSource($"{type.ShortName}.Wire.g.cs", ClassSource.Of(type)));
        context.RegisterSourceOutput(recordModels, static (output, type) => output.AddSource($"{type.ShortName}.Wire.g.cs", ClassSource.Of(type)));
        context.RegisterSourceOutput(enumModels, static (output, type) => output.AddSource($"{type.Codec}.g.cs", EnumSource.Of(type)));

        // A message writes a dictionary as a list of entries, each with its key and value. Every dictionary type needs one class for them.
        var entries = Maps(messageModels).Collect().Combine(Maps(recordModels).Collect())
            .Select(static (maps, _) =>
                new EquatableArray<WireType>(maps.Left.AddRange(maps.Right).GroupBy(m => m.EntryKey).Select(g => g.First()).OrderBy(m => m.EntryKey)));
        context.RegisterSourceOutput(entries.SelectMany(static (maps, _) => maps),
            static (output, map) => output.AddSource($"Entry{map.EntryKey}.Wire.g.cs", ValueSource.EntryClass(map)));

        var registry = Registered(messageModels).Collect().Combine(Registered(recordModels).Collect())
            .Combine(enumModels.Select(static (e, _) => new RegistryEntry(e.Key, e.Name, e.Codec)).Collect())
            .Combine(entries.Select(static (maps, _) =>
                new EquatableArray<RegistryEntry>(maps.Select(m => new RegistryEntry(m.EntryKey, ValueSource.Entry(m), m.Codec)))))
            .Select(static (all, _) =>
            {
                // Each Combine wraps the previous pair once more, so the nesting here must mirror
                // the order of the Combine calls above.
                var (((ofMessages, ofRecords), ofEnums), ofEntries) = all;
                return new EquatableArray<RegistryEntry>(RegistrySource.Numbered([.. ofMessages, .. ofRecords, .. ofEnums, .. ofEntries]));
            });
        context.RegisterSourceOutput(registry, static (output, all) =>
        {
            // A project without any such types gets no registry file.
            if (all.Count > 0)
                output.AddSource("VYRShareLibSerializer.Registry.g.cs", RegistrySource.Of(all.ToList()));
        });
    }

    /// <summary>
    /// Drops types without a model, so they yield no code, while their mistakes and numbers are
    /// still reported.
    /// </summary>
    static IncrementalValuesProvider<T> Models<T>(IncrementalValuesProvider<Described<T>> described) where T : class =>
        described.Where(static d => d.Model != null).Select(static (d, _) => d.Model!);

    static IncrementalValuesProvider<UsedNumbers> NumbersOf<T>(IncrementalValuesProvider<Described<T>> described) where T : class =>
        described.Select(static (d, _) => d.Used!);

    /// <summary>
    /// Looking at the member's own type is enough: WireTypes.Find accepts no dictionary as a list
    /// element or as another dictionary's value.
    /// </summary>
    static IncrementalValuesProvider<WireType> Maps(IncrementalValuesProvider<WireClass> classes) =>
        classes.SelectMany(static (c, _) => c.Members.Where(m => m.Type.Kind == WireKind.Map).Select(m => m.Type));

    static IncrementalValuesProvider<RegistryEntry> Registered(IncrementalValuesProvider<WireClass> classes) =>
        classes.Select(static (c, _) => new RegistryEntry(c.Key, c.Name, c.Codec, c.Root, c.Id));

    static void Report<T>(IncrementalGeneratorInitializationContext context, IncrementalValuesProvider<Described<T>> described) where T : class =>
        context.RegisterSourceOutput(described.SelectMany(static (d, _) => d.Mistakes), static (output, mistake) => output.ReportDiagnostic(mistake.ToDiagnostic()));

    /// <summary>
    /// Checks keys and ids separately, so key 5 and message id 5 do not clash. Keys of -1 are left
    /// out, as they mean that none was chosen.
    /// </summary>
    static void ReportDuplicates(SourceProductionContext output, ImmutableArray<UsedNumbers> usedNumbers)
    {
        Report("key", usedNumbers.Where(type => type.Key >= 0).GroupBy(type => type.Key));
        Report("message id", usedNumbers.Where(type => type.Id != null).GroupBy(type => type.Id!.Value));

        void Report(string what, IEnumerable<IGrouping<int, UsedNumbers>> typesByNumber)
        {
            foreach (var same in typesByNumber.Where(same => same.Count() > 1))
            {
                // Reports every class with this number, because it is unknown which one was added last.
                foreach (var type in same)
                {
                    // If A, B and C all have key 7, the report on A reads "A has the key 7, and so
                    // has B, C", and B and C get their own.
                    var others = string.Join(", ", same.Where(other => other != type).Select(other => other.Name));
                    output.ReportDiagnostic((type.Place with { Text = $"{type.Name} has the {what} {same.Key}, and so has {others}" }).ToDiagnostic());
                }
            }
        }
    }
}
