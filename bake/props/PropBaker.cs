/*
 * Lists the phone as two meshes, one for each body, since Phone takes its place and its bones from
 * the body that holds it.
 */
namespace Bake;

/// <summary>Small things that people hold.</summary>
public sealed class PropBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content)
    {
        foreach (var body in (Body[])[Body.Woman, Body.Man])
            yield return new($"props/phone_{body.Name}.mesh", [], () => Phone.Make(body).Write());
    }
}
