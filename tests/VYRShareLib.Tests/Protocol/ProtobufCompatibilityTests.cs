using System.Reflection;
using ProtoBuf.Meta;
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

/// <summary>
/// Message bodies are plain Protocol Buffers, so protobuf-net writes the same bytes for the same objects. Only dictionary entries differ:
/// protobuf-net omits zeros there, and the game writes them.
/// </summary>
public class ProtobufCompatibilityTests
{
    /// <summary>
    /// Whether a type contains a dictionary. The bytes of such types are not compared, because protobuf-net omits zeros and packs lists of numbers in
    /// dictionaries. Both libraries read either form.
    /// </summary>
    static bool HoldsDictionary(Type type, HashSet<Type> seen)
    {
        var isNew = seen.Add(type);
        if (!isNew)
            return false;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return true;
        if (type.IsGenericType && type.GetGenericArguments().Any(held => HoldsDictionary(held, seen)))
            return true;
        return type.Namespace == typeof(IPacket).Namespace && type.GetMembers().Where(m => m.IsDefined(typeof(WireAttribute)))
            .Any(m => HoldsDictionary((m as FieldInfo)?.FieldType ?? ((PropertyInfo)m).PropertyType, seen));
    }

    [Fact]
    public void Another_Protocol_Buffers_library_writes_the_same_bytes()
    {
        var model = Peer();
        foreach (var type in Wire.Classes)
        {
            if (HoldsDictionary(type, []))
                continue;
            for (var seed = 0; seed < 5; seed++)
            {
                var value = Wire.Random(type, new Random(seed), withMaps: false);
                var stream = new MemoryStream();
                model.Serialize(stream, value);
                Assert.True(stream.ToArray().AsSpan().SequenceEqual(Wire.Encode(value)), $"{type.Name}:\n{Wire.Hex(stream.ToArray())}\n{Wire.Hex(Wire.Encode(value))}");
            }
        }
    }

    static RuntimeTypeModel Peer()
    {
        var model = RuntimeTypeModel.Create();
        model.AutoCompile = false;
        foreach (var type in Wire.Classes)
        {
            var described = model.Add(type, applyDefaultBehaviour: false);
            foreach (var derived in type.GetCustomAttributes<WireDerivedAttribute>())
                described.AddSubType(derived.Number, derived.Type);
            foreach (var member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
            {
                if (member.GetCustomAttribute<WireAttribute>() is not { } wire)
                    continue;
                var held = (member as FieldInfo)?.FieldType ?? ((PropertyInfo)member).PropertyType;
                var field = described.AddField(wire.Number, member.Name);
                if ((held.IsPrimitive || held.IsEnum || held == typeof(TimeSpan)) && Nullable.GetUnderlyingType(held) == null)
                    field.DefaultValue = Activator.CreateInstance(held);
            }
        }
        return model;
    }
}
