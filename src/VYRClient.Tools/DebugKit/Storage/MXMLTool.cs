using System.Xml;
using System.Xml.XPath;
using Engine;

namespace M;

/// <summary>Reads and writes XML files. A folder parameter must end with a separator, except in <see cref="loadXDoc"/>.</summary>
public static class MXMLTool
{
    public static ReadOnlySpan<byte> BASIC_XML_FORMAT_DATA => "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<root></root>"u8;

    [PublicAPI]
    public static XPathDocument loadXDoc(string path, string file)
    {
        using var reader = XmlReader.Create(new MemoryStream(ReadOrCreate(Path.Combine(path, file))));
        return new XPathDocument(reader);
    }

    [PublicAPI] public static void saveXDoc(XPathNavigator nav, string path, string file) => Write(path + file, nav.WriteSubtree);

    [PublicAPI]
    public static XmlDocument? loadXmlDocument(byte[] data)
    {
        if (data.Length == 0)
            return null;
        var document = new XmlDocument();
        document.Load(new MemoryStream(data));
        return document;
    }

    [PublicAPI] public static XmlDocument? loadXmlDocument(string dir, string file, bool createable = false) => loadXmlDocument(dir + file, createable);

    [PublicAPI]
    public static XmlDocument? loadXmlDocument(string fullPath, bool createable = false) =>
        createable || File.Exists(fullPath) ? loadXmlDocument(ReadOrCreate(fullPath)) : null;

    [PublicAPI] public static void writeXmlDocument(string fullpath, XmlDocument xmlDoc) => Write(fullpath, xmlDoc.Save);

    static byte[] ReadOrCreate(string path)
    {
        if (!File.Exists(path))
            UserFiles.WriteAtomically(path, BASIC_XML_FORMAT_DATA);
        return File.ReadAllBytes(path);
    }

    static void Write(string path, Action<XmlWriter> write)
    {
        using var bytes = new MemoryStream();
        using (var writer = XmlWriter.Create(bytes, new XmlWriterSettings { Indent = true }))
            write(writer);
        UserFiles.WriteAtomically(path, bytes.ToArray());
    }
}
