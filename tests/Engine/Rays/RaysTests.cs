using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Tests.Rays;

using Rays = Engine.Rays;

public class RaysTests
{
    private static readonly Ray Forward = new(new Vector3(0.2f, 0.1f, -10), Vector3.UnitZ);

    [Fact]
    public void The_nearest_comes_first_and_layers_are_left_out()
    {
        using var host = new HeadlessHost();
        var far = Box("Far", z: 5);
        var near = Box("Near", z: 2);
        Box("Ignored", z: 0).Layer = 2;
        Box("Beside", z: 0).LocalPosition = new Vector3(3, 0, 0);
        far.LocalScale = new Vector3(2);
        near.LocalAngles = new Vector3(0, 0, 45);

        var hits = new RayHit[4];
        Assert.Equal(2, Rays.Cast(Forward, hits));
        Assert.Equal((near, 11.5f), (hits[0].Node, hits[0].Distance));
        Assert.Equal((far, new Vector3(0.2f, 0.1f, 4)), (hits[1].Node, hits[1].Point));
        Assert.Equal("Ignored", Rays.Cast(Forward, mask: -1)!.Value.Node.Name);

        near.Get<BoxCollider>()!.Enabled = false;
        Assert.Same(far, Rays.Cast(Forward)!.Value.Node);
    }

    [Fact]
    public void A_mesh_is_hit_where_it_has_triangles_and_as_it_is_now()
    {
        using var host = new HeadlessHost();
        var mesh = new Mesh();
        mesh.SetPoints([new(0, 0, 0), new(0, 1, 0), new(1, 0, 0)]);
        mesh.SetTriangles([0, 1, 2]);
        var node = new Node("Mesh");
        node.Add<MeshRenderer>().Mesh = mesh;
        node.Add<MeshCollider>();

        Assert.Equal(10, Rays.Cast(Forward)!.Value.Distance);
        Assert.Null(Rays.Cast(Forward with { Origin = new Vector3(0.8f, 0.8f, -10) }));

        mesh.EditPoints()[1] = new Vector3(0, 0.05f, 0);
        mesh.RecomputeBounds();
        Assert.Null(Rays.Cast(Forward));
    }

    private static Node Box(string name, float z)
    {
        var node = new Node(name) { LocalPosition = new Vector3(0, 0, z) };
        node.Add<BoxCollider>();
        return node;
    }
}
