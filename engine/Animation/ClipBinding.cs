/*
 * Turns a clip's tracks into targets, each a found object or component with the way to set it, and
 * writes their values for a given time. Apply binds on first use and then reuses the targets;
 * Refresh drops them when the tree has changed and they no longer fit, so that the next Apply
 * binds anew. Bind goes through Find, which uses Descend for the path and BindMember for
 * properties that are not built in. The targets belong to one root and keep their own cursors.
 */
namespace Troupe.Engine;

/// <summary>A clip tied to one object: finds what the tracks change, writes poses and fires events.</summary>
internal sealed class ClipBinding(Clip clip, SceneObject root)
{
    /// <summary>
    /// Find tests Color to Sprite as a range of kinds that need a component, so those four must
    /// stay together.
    /// </summary>
    private enum Kind { None, Position, Anchored, Size, Scale, Rotation, Turn, Color, Alpha, Fill, Sprite, Active, Number, Word }

    private struct Target
    {
        public ClipTrack Track;
        public Kind Kind;
        /// <summary>
        /// Axis is 0, 1 or 2 for x, y or z, and -1 when the property names none. Cursor is handed
        /// to the track by reference and kept between calls.
        /// </summary>
        public int Axis, Cursor;
        public SceneObject Object;
        public Component? Component;
        public Action<Component, Vector4>? SetNumber;
        public Action<Component, object?>? SetWord;
        public object?[]? Words;
    }

    /// <summary>
    /// Null means that the next Apply has to bind.
    /// </summary>
    private Target[]? targets;
    /// <summary>
    /// The tree stamp at the last bind or check; while it is unchanged, Refresh has nothing to do.
    /// </summary>
    private int treeStamp = -1;

    /// <summary>Looks for the objects again where the tree has changed and one of them is gone or was missing.</summary>
    public void Refresh()
    {
        if (treeStamp == Scene.TreeChanged) return;
        treeStamp = Scene.TreeChanged;
        if (targets is not null && !IsWhole()) targets = null;
    }

    private bool IsWhole()
    {
        // Fewer targets than tracks means that some track was not bound, and a changed tree may
        // now hold its object.
        if (targets!.Length < clip.Tracks.Count) return false;
        // An object moved out from under the root counts as lost, even though it still exists.
        foreach (ref readonly var target in targets.AsSpan())
            if (target.Object.IsDestroyed || target.Component is { IsDestroyed: true } || !root.Contains(target.Object)) return false;
        return true;
    }

    /// <summary>Shows the pose of a time within the clip, on all objects or on those below one.</summary>
    public void Apply(float time, SceneObject? below = null)
    {
        var all = targets ??= Bind();
        for (int i = 0; i < all.Length; i++)
        {
            // By reference, so that the cursor moves on in the array and not in a copy.
            ref var target = ref all[i];
            // Objects can go between two refreshes; their targets are passed over until the next
            // bind.
            if (target.Object.IsDestroyed || target.Component is { IsDestroyed: true }) continue;
            if (below is not null && !below.Contains(target.Object)) continue;
            Write(ref target, time);
        }
    }

    private static void Write(ref Target target, float time)
    {
        var o = target.Object;
        var track = target.Track;
        // Words cannot be blended, so the value of the current step is set whole. This comes
        // before any look at the kind, so a word track on a member that also takes numbers still
        // goes through SetWord.
        if (track.Words is not null)
        {
            int step = track.StepAt(time, ref target.Cursor);
            if (target.Kind == Kind.Sprite) ((Image)target.Component!).Sprite = (Sprite?)target.Words![step];
            else target.SetWord!(target.Component!, target.Words![step]);
            return;
        }
        if (target.Kind == Kind.Turn)
        {
            o.LocalRotation = track.TurnAt(time, ref target.Cursor);
            return;
        }
        var value = track.At(time, ref target.Cursor);
        int width = track.Width, axis = target.Axis;
        switch (target.Kind)
        {
            case Kind.Position: o.LocalPosition = Mix(o.LocalPosition, value, width, axis); break;
            case Kind.Anchored: o.AnchoredPosition = Flat(Mix(new Vector3(o.AnchoredPosition, 0), value, width, axis)); break;
            case Kind.Size: o.Size = Flat(Mix(new Vector3(o.Size, 0), value, width, axis)); break;
            // A single number without an axis scales evenly: 1.5 gives (1.5, 1.5, 1.5), while
            // "scale.x" changes x alone.
            case Kind.Scale: o.Scale = width == 1 && axis < 0 ? new Vector3(value.X) : Mix(o.Scale, value, width, axis); break;
            // A single number without an axis turns about z, the usual rotation of a flat object.
            case Kind.Rotation: o.Angles = Mix(o.Angles, value, width, width == 1 && axis < 0 ? 2 : axis); break;
            // A key of three numbers sets alpha to 1 and does not keep the old one.
            case Kind.Color: ((Graphic)target.Component!).Color = new Color(value.X, value.Y, value.Z, width > 3 ? value.W : 1); break;
            case Kind.Alpha when target.Component is OpacityGroup group: group.Alpha = value.X; break;
            case Kind.Alpha: ((Graphic)target.Component!).Alpha = value.X; break;
            case Kind.Fill: ((Image)target.Component!).FillAmount = value.X; break;
            // Takes the current step and does not blend; 0.5 and above is on.
            case Kind.Active: o.Active = track.StepAt(time, ref target.Cursor) is var step && track.NumberOf(step) >= 0.5f; break;
            case Kind.Number: target.SetNumber!(target.Component!, value); break;
        }
    }

    /// <summary>Keeps what the key does not give.</summary>
    private static Vector3 Mix(Vector3 old, Vector4 value, int width, int axis) => axis switch
    {
        0 => old with { X = value.X },
        1 => old with { Y = value.X },
        2 => old with { Z = value.X },
        _ => new Vector3(value.X, width > 1 ? value.Y : old.Y, width > 2 ? value.Z : old.Z),
    };

    private static Vector2 Flat(Vector3 value) => new(value.X, value.Y);

    // ---- finding -----------------------------------------------------------------------------------------

    private Target[] Bind()
    {
        // Stamped here too, so that a Refresh right after binding does not check the same tree
        // again.
        treeStamp = Scene.TreeChanged;
        var found = new List<Target>(clip.Tracks.Count);
        foreach (var track in clip.Tracks)
        {
            if (Find(track, out string problem) is { } target) found.Add(target);
            else if (!track.WasReported)
            {
                // A track that cannot be bound is tried again at each bind, but warned of only
                // once.
                track.WasReported = true;
                Log.Warning($"clip {clip.Name} of {root.Name}: {problem}");
            }
        }
        return [.. found];
    }

    private Target? Find(ClipTrack track, out string problem)
    {
        // The reason is set ahead of each check, so whichever return null is taken leaves the
        // matching text.
        problem = $"{track.Property} has keys that cannot be read: {track.Keys}";
        if (!track.Prepare()) return null;
        problem = $"there is no object {track.Path}";
        if (Descend(track.Path) is not { } o) return null;
        problem = $"{(track.Path.Length > 0 ? track.Path : "the object")} has no {track.Property}";
        var target = new Target { Track = track, Object = o, Axis = -1 };
        string property = track.Property;
        // Splits off an axis: "position.y" becomes "position" with axis 1. The property must be
        // longer than the suffix itself.
        if (property.Length > 2 && property[^2] == '.' && property[^1] is >= 'x' and <= 'z')
        {
            target.Axis = property[^1] - 'x';
            property = property[..^2];
        }
        target.Kind = property.ToLowerInvariant() switch
        {
            "position" => Kind.Position,
            "anchored" or "anchored position" or "at" => Kind.Anchored,
            "size" => Kind.Size,
            "scale" => Kind.Scale,
            "rotation" => Kind.Rotation,
            "turn" => Kind.Turn,
            "color" => Kind.Color,
            "alpha" => Kind.Alpha,
            "fill" => Kind.Fill,
            "sprite" => Kind.Sprite,
            "active" => Kind.Active,
            _ => Kind.None,
        };
        target.Component = target.Kind switch
        {
            Kind.Color => o.Get<Graphic>(),
            Kind.Alpha => (Component?)o.Get<OpacityGroup>() ?? o.Get<Graphic>(),
            Kind.Fill or Kind.Sprite => o.Get<Image>(),
            _ => null,
        };
        // Names that are not built in are tried as a member of a component.
        if (target.Kind == Kind.None) return BindMember(ref target, property) ? target : null;
        if (target.Kind is >= Kind.Color and <= Kind.Sprite && target.Component is null) return null;
        if (target.Kind == Kind.Sprite) target.Words = ClipMember.Read(typeof(Sprite), track.Words ?? []);
        // Sprites need word keys and the other built-in kinds need numbers; a mismatch counts as
        // not found.
        return track.Words is null == (target.Kind != Kind.Sprite) ? target : null;
    }

    private static bool BindMember(ref Target target, string property)
    {
        int dot = property.IndexOf('.');
        // Splits at the first dot, into the part that names the component and the member after it;
        // a name without a dot cannot be bound.
        if (dot < 0 || ClipMember.Find(target.Object, property[..dot], property[(dot + 1)..]) is not { } member) return false;
        target.Component = member.Component;
        target.SetNumber = member.SetNumber;
        target.SetWord = member.SetWord;
        target.Kind = member.SetNumber is null ? Kind.Word : Kind.Number;
        // Number keys need a number setter, and word keys, below, a word setter.
        if (target.Track.Words is null) return member.SetNumber is not null;
        if (member.SetWord is null) return false;
        target.Words = ClipMember.Read(member.Type, target.Track.Words);
        return true;
    }

    private SceneObject? Descend(string path)
    {
        var at = root;
        foreach (var range in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan()[range];
            // Empty parts are skipped, so an empty path is the root itself and "a//b" equals
            // "a/b".
            if (name.Length == 0) continue;
            SceneObject? next = null;
            foreach (var child in at.ChildList)
            {
                // Of several children with the same name, the first is taken.
                if (!name.SequenceEqual(child.Name)) continue;
                next = child;
                break;
            }
            if (next is null) return null;
            at = next;
        }
        return at;
    }
}
