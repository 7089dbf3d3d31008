using System.Text;

namespace Engine.Desktop;

/// Packs the sprite program's GLSL into the file that MonoGame's Effect reads, since its own compiler does not run everywhere.
/// Errors in the GLSL come at the first draw, as a ShaderCompilerException.
static class ShaderFile
{
    const byte Version = 11, OpenGL = 0;
    const byte Vector = 1, Object = 3, Single = 3, Texture2D = 7;
    const byte Position = 0, Colour = 1, Place = 2;

    static readonly (string Name, byte Usage, byte Index)[] attributes =
        [("aPosition", Position, 0), ("aPlace", Place, 0), ("aTint", Colour, 0), ("aExtra", Colour, 1)];

    /// In the order of the parameter list, after View.
    static readonly string[] samplers = ["Page", "Glyphs"];

    public static byte[] Pack(string vertexCode, string pixelCode)
    {
        var body = new MemoryStream();
        using (var to = new BinaryWriter(body, Encoding.ASCII, leaveOpen: true))
        {
            WriteUniforms(to);
            to.Write(2);
            WriteShader(to, isVertex: true, "uniform vec4 vs_uniforms_vec4[1];\n#define View vs_uniforms_vec4[0]\n" + vertexCode);
            WriteShader(to, isVertex: false, pixelCode);
            WriteParameters(to);
            WriteTechnique(to);
        }
        var file = new MemoryStream();
        using (var to = new BinaryWriter(file, Encoding.ASCII, leaveOpen: true))
        {
            to.Write("MGFX"u8);
            to.Write(Version);
            to.Write(OpenGL);
            to.Write(Key(body.ToArray()));
            to.Write(body.ToArray());
            to.Write("MGFX"u8);
        }
        return file.ToArray();
    }

    /// One buffer that holds View, the first parameter.
    static void WriteUniforms(BinaryWriter to)
    {
        to.Write(1);
        to.Write("vs_uniforms_vec4");
        to.Write((short)16);
        to.Write(1);
        to.Write(0);
        to.Write((ushort)0);
    }

    static void WriteShader(BinaryWriter to, bool isVertex, string code)
    {
        to.Write(isVertex);
        to.Write("sprite");
        to.Write("main");
        to.Write(code.Length);
        to.Write(Encoding.ASCII.GetBytes(code));
        to.Write((byte)(isVertex ? 0 : samplers.Length));
        for (byte i = 0; !isVertex && i < samplers.Length; i++)
        {
            to.Write([0, i, i]);
            to.Write(false);
            to.Write(samplers[i]);
            to.Write((byte)(i + 1));
        }
        to.Write((byte)(isVertex ? 1 : 0));
        if (isVertex) to.Write((byte)0);
        to.Write((byte)(isVertex ? attributes.Length : 0));
        foreach (var (name, usage, index) in isVertex ? attributes : [])
        {
            to.Write(name);
            to.Write([usage, index, 0, 0]);
        }
    }

    static void WriteParameters(BinaryWriter to)
    {
        to.Write(1 + samplers.Length);
        WriteParameter(to, Vector, Single, "View", 1, 4);
        to.Write(new byte[16]);
        foreach (string name in samplers) WriteParameter(to, Object, Texture2D, name, 0, 0);
    }

    static void WriteParameter(BinaryWriter to, byte kind, byte type, string name, byte rows, byte columns)
    {
        to.Write([kind, type]);
        to.Write(name);
        to.Write("");
        to.Write(0);
        to.Write([rows, columns]);
        to.Write(0);
        to.Write(0);
    }

    static void WriteTechnique(BinaryWriter to)
    {
        to.Write(1);
        to.Write("sprite");
        to.Write(0);
        to.Write(1);
        to.Write("sprite");
        to.Write(0);
        to.Write(0);
        to.Write(1);
        to.Write([0, 0, 0]);
    }

    /// MonoGame keeps effects by this number: another program under a known one would get the first.
    static int Key(byte[] body)
    {
        uint key = 2166136261;
        foreach (byte one in body) key = (key ^ one) * 16777619;
        return (int)key;
    }
}
