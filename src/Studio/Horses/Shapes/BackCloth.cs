using System.Numerics;

namespace Rosette.Studio;

/// <summary>A cloth from the withers to the croup, in one piece: it bends with the back between chest and hips.</summary>
public sealed class BackCloth(Rig rig, Vector3 center, Vector3 half, float thickness)
    : Wrap(rig, Bone.Chest, center, half, Matrix4x4.Identity, thickness)
{
    private readonly Rig rig = rig;

    public override float Distance(Vector3 p, float flesh) => base.Distance(Straighten(p), flesh);
    public override SurfacePoint Locate(Vector3 p) => base.Locate(Straighten(p));

    /// <summary>Moves a point to where it would be if the hips were in line with the chest.</summary>
    private Vector3 Straighten(Vector3 p)
    {
        Vector3 front = rig.ToRest(Bone.Chest, p), back = rig.ToRest(Bone.Hips, p);
        return rig.ToPose(Bone.Chest, Vector3.Lerp(back, front, Paint.Smooth(-0.25f, 0.10f, (front.X + back.X) / 2)));
    }
}
