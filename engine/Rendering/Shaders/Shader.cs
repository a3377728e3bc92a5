using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>
/// A program for the graphics, from the text files in resources/Shaders. NAME.frag holds the function <c>vec4
/// shade()</c>, which may use uv, color and picture and returns a premultiplied colour; NAME.vert is there only where
/// the corners need more than Flat.vert does. What does not compile is reported once and drawn plainly.
/// </summary>
internal sealed class Shader
{
    /// <summary>What the engine itself sets.</summary>
    private static readonly string[] Own =
    [
        "view", "picture", "maskSpace", "maskShape", "lightWay", "lightColor", "shadeColor", "model", "cell", "eye", "eyeRight", "eyeUp",
        "eyeAhead", "pixel", "area",
    ];

    [Flags]
    public enum Variant { None = 0, Shaped = 1, Masked = 2 }

    private const string Head = "#version 330 core\n#extension GL_ARB_separate_shader_objects : enable\n";

    private const string FragmentStart = """
        layout(location = 0) in vec4 color;
        layout(location = 1) in vec2 uv;
        #ifdef SHAPED
        flat in vec4 second;
        flat in vec4 shape;
        #endif
        uniform sampler2D picture;
        out vec4 result;
        vec4 shade();
        #ifdef MASKED
        in vec2 maskPlace;
        uniform vec3 maskShape;
        float masked()
        {
            vec2 beyond = abs(maskPlace) - maskShape.xy + maskShape.z;
            float distance = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - maskShape.z;
            return clamp(0.5 - distance / length(vec2(dFdx(maskPlace.x), dFdy(maskPlace.x))), 0.0, 1.0);
        }
        void main() { result = shade() * masked(); }
        #else
        void main() { result = shade(); }
        #endif

        """;

    private static readonly Dictionary<(string Name, Variant), Shader> Known = [];
    private readonly Dictionary<string, (int Place, UniformType Type)> uniforms = [];
    private readonly List<(string Name, Vector4 Initial)> parameters = [];

    private unsafe Shader(uint program)
    {
        Program = program;
        int count = Gpu.Gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string name = Gpu.Gl.GetActiveUniform(program, i, out _, out var type);
            int place = Gpu.Gl.GetUniformLocation(program, name);
            if (place < 0) continue;
            uniforms[name] = (place, type);
            var initial = new Vector4();
            if (type is not (UniformType.FloatMat4 or UniformType.Sampler2D)) Gpu.Gl.GetUniform(program, place, (float*)&initial);
            if (!Own.Contains(name)) parameters.Add((name, initial));
        }
    }

    public uint Program { get; }

    /// <summary>Which view the program holds; see <see cref="Batcher"/>.</summary>
    public int ViewStamp;

    public static Shader Get(string name, Variant variant = Variant.None)
    {
        if (Known.TryGetValue((name, variant), out var shader)) return shader;
        uint program = Build(name, variant);
        if (program == 0 && name == "Picture") throw new InvalidOperationException("the graphics cannot even draw pictures");
        return Known[(name, variant)] = program == 0 ? Get("Picture", variant) : new Shader(program);
    }

    /// <summary>
    /// Takes the values of a material. A shader's "time" runs by itself, in seconds, unless the material holds it. Unit 0 has
    /// the graphic's own picture.
    /// </summary>
    /// <param name="file">Says what stands in for missing pictures; with it, pictures are made fit for being seen from afar.</param>
    public void Take(Material material, ShaderFile? file = null)
    {
        int unit = 1;
        foreach (var (name, initial) in parameters)
        {
            if (uniforms[name].Type == UniformType.Sampler2D)
            {
                if ((material.TextureOf(name) ?? file?.StandIn(name)) is { } texture) Set(name, texture, unit++, file is not null);
            }
            else if (material.TryGet(name, out var value)) Set(name, value);
            else if (name == "time")
            {
                Set(name, new Vector4((float)(Time.Now % 3600)));
                Renderer.Touch();
            }
            else Set(name, initial);
        }
    }

    /// <summary>Sets as many parts as the uniform has; one that the shader does not use is passed over.</summary>
    public void Set(string name, Vector4 value)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        var gl = Gpu.Gl;
        switch (uniform.Type)
        {
            case UniformType.Float: gl.Uniform1(uniform.Place, value.X); break;
            case UniformType.FloatVec2: gl.Uniform2(uniform.Place, value.X, value.Y); break;
            case UniformType.FloatVec3: gl.Uniform3(uniform.Place, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: gl.Uniform4(uniform.Place, value.X, value.Y, value.Z, value.W); break;
            case UniformType.Int or UniformType.Bool: gl.Uniform1(uniform.Place, (int)value.X); break;
        }
    }

    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    /// <summary>Row vectors here are column vectors there, so the memory fits as it is.</summary>
    public unsafe void Set(string name, in Matrix4x4 value)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        fixed (Matrix4x4* at = &value) Gpu.Gl.UniformMatrix4(uniform.Place, 1, false, (float*)at);
    }

    public void Set(string name, Texture texture, int unit, bool onMesh = false)
    {
        if (!uniforms.TryGetValue(name, out var uniform)) return;
        Gpu.Unit(unit);
        if (onMesh) texture.BindForMesh();
        else texture.Bind(false);
        Gpu.Unit(0);
        Gpu.Gl.Uniform1(uniform.Place, unit);
    }

    /// <summary>From one text for both stages, which it tells apart by VERTEX; null, with a warning, when it does not compile.</summary>
    public static Shader? FromText(string name, string defines, string text)
    {
        uint vertex = CompileText(ShaderType.VertexShader, name, Head + defines + "#define VERTEX\n#define varying out\n", text);
        uint fragment = CompileText(ShaderType.FragmentShader, name, Head + defines + "#define varying in\n", text);
        return Link(name, vertex, fragment) is var program and not 0 ? new Shader(program) : null;
    }

    private static uint Build(string name, Variant variant)
    {
        string head = Head;
        if (variant.HasFlag(Variant.Shaped)) head += "#define SHAPED\n";
        if (variant.HasFlag(Variant.Masked)) head += "#define MASKED\n";
        string folder = Path.Combine(Files.ShippedFolder, "Shaders");
        string corners = Path.Combine(folder, name + ".vert");
        if (!File.Exists(corners)) corners = Path.Combine(folder, "Flat.vert");
        uint vertex = Compile(ShaderType.VertexShader, corners, head);
        uint fragment = Compile(ShaderType.FragmentShader, Path.Combine(folder, name + ".frag"), head + FragmentStart);
        return Link(name, vertex, fragment);
    }

    private static uint Link(string name, uint vertex, uint fragment)
    {
        if (vertex == 0 || fragment == 0) return 0;
        var gl = Gpu.Gl;
        uint program = gl.CreateProgram();
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) != 0) return program;
        Log.Warning($"the shader {name} does not fit together: {gl.GetProgramInfoLog(program).Trim()}");
        gl.DeleteProgram(program);
        return 0;
    }

    private static uint Compile(ShaderType type, string path, string start)
    {
        string text;
        try { text = File.ReadAllText(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"no shader {Path.GetFileName(path)}: {e.Message}");
            return 0;
        }
        return CompileText(type, path, start, text);
    }

    private static uint CompileText(ShaderType type, string path, string start, string text)
    {
        var gl = Gpu.Gl;
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, start + "#line 1\n" + text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0) return shader;
        // The compiler names the file's own lines, as "0:12(3): error: …".
        Log.Warning($"{path} does not compile: {gl.GetShaderInfoLog(shader).Trim()}");
        gl.DeleteShader(shader);
        return 0;
    }
}
