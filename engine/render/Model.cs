using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows the meshes of a baked file, or one made in code. The nearest <see cref="Bones"/> above move them.</summary>
public sealed class Model : Component, ITinted
{
    List<ModelPart> parts = [];
    string mesh = "";

    [Own]
    Bones? bones;

    /// <summary>What stands in a room and never moves: software renderers draw it once and keep the picture.</summary>
    public bool Still
    {
        get => field || Bones is { Still: true };
        set;
    }

    public bool CastsShadow { get; set; } = true;

    /// <summary>No part of it that bones move comes lower, in their own space.</summary>
    public float Lowest { get; set; } = float.MinValue;

    /// <summary>Only the meshes with this name of the file.</summary>
    public string Part
    {
        get;
        set
        {
            field = value;
            Build();
        }
    } = "";

    /// <summary>A baked file: "rooms/boutique".</summary>
    public string Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            File = value == "" ? null : Resources.Load<MeshFile>(value);
        }
    }

    public MeshFile? File
    {
        get;
        set
        {
            field = value;
            Build();
        }
    }

    void Build()
    {
        if (File is null)
            return;
        Clear();
        foreach (var data in File.Meshes)
            if (Part == "" || Part == data.Name)
                Add(data);
    }

    public IReadOnlyList<ModelPart> Parts => parts;

    internal List<ModelPart> PartList => parts;

    /// <summary>The first part's own material.</summary>
    public Material? Material
    {
        get => parts.Count > 0 ? parts[0].Material : null;
        set
        {
            if (value is not null)
                foreach (var part in parts)
                    part.Material = value;
        }
    }

    /// <summary>The first part's own colour. Setting it gives all parts the same one.</summary>
    SKColor ITinted.Tint
    {
        get => Material?.Colour ?? SKColors.White;
        set
        {
            foreach (var part in parts)
                part.Material.Colour = value;
            Changed();
        }
    }

    public ModelPart Add(MeshData data)
    {
        var part = new ModelPart(this, data);
        parts.Add(part);
        Changed();
        return part;
    }

    public void Clear()
    {
        foreach (var part in parts)
            part.Free();
        parts.Clear();
        Changed();
    }

    public void Remove(Predicate<ModelPart> unwanted)
    {
        foreach (var part in parts.FindAll(unwanted))
        {
            part.Free();
            parts.Remove(part);
        }
        Changed();
    }

    public ModelPart? Find(string name) => parts.Find(p => p.Name == name);

    static int changes;

    /// <summary>
    /// Another one after each change that makes a kept picture of the room worthless, see <see cref="Changed"/>. No other model has it, so that a
    /// piece put on in place of another is noticed.
    /// </summary>
    internal int Version { get; private set; }

    /// <summary>Call after changing the material of something still.</summary>
    public void Changed() => Version = Interlocked.Increment(ref changes);

    /// <summary>The skeleton that moves this model, if it has one.</summary>
    public Bones? Bones
    {
        get => bones.Live();
        set => bones = value;
    }

    protected internal override void OnCreated()
    {
        if (parts.Count > 0 && parts[0].Owner != this) // this is a copy of another model
            parts = parts.ConvertAll(p => p.For(this));
    }

    protected internal override void OnEnabled()
    {
        if (Node.Get<Carried>() is null) // what is carried hangs as it is
            bones ??= Node.Above<Bones>();
        Scenery.Of(World).Add(this);
    }

    protected internal override void OnDisabled() => Scenery.Of(World).Remove(this);

    protected internal override void OnDestroyed() => Clear();

    /// <summary>The smallest box round all corners, in the world, as they are posed now.</summary>
    public (Vector3 Low, Vector3 High) Bounds()
    {
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (var part in parts)
        {
            var world = part.ToWorld;
            foreach (ref readonly var corner in part.Seen)
            {
                var p = Vector3.Transform(ModelPart.Posed(corner, part.Bones?.Matrices), world);
                low = Vector3.Min(low, p);
                high = Vector3.Max(high, p);
            }
        }
        return (low, high);
    }
}
