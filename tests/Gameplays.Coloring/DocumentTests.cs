using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Gameplays.Coloring.Tests;

public class DocumentTests
{
    [Theory]
    [InlineData("M1,2L3,4,5,6", "1 2 3 4 5 6")]
    [InlineData("M1-2l3-4h5v-6", "1 -2 4 -6 9 -6 9 -12")]
    [InlineData("m.5,12.75L-1e3,+3", "0.5 12.75 -13 3")]
    [InlineData("M0,0H4V3Z", "0 0 4 0 4 3 0 0")]
    [InlineData("M1,1L2", "1 1")]
    [InlineData("", "")]
    public void Paths_read_as_points(string path, string points)
    {
        using var host = new HeadlessHost();
        Assert.Equal(points, string.Join(' ', SVGPathData.Read(path, Matrix3x2.Identity).SelectMany(static line => line).Select(static point => FormattableString.Invariant($"{point.X} {point.Y}"))));
    }

    [Fact]
    public void A_blank_path_spoils_no_picture()
    {
        using var host = new HeadlessHost();
        Assert.Equal(3, new SVGDocument("""<svg><path d=""/><path d="M9,9"/><path d="M0,0L4,0,4,4Z"/></svg>""").RootElement.ElementList.Count);
    }

    [Fact]
    public void A_layer_that_leaves_a_mesh_takes_along_exactly_its_own()
    {
        using var host = new HeadlessHost();
        Renderer.Start(new CountingDriver());
        var document = new SVGDocument("""<svg><path d="M0,0L4,0,4,4Z" fill="#f00"/><path d="M5,0L9,0,9,4,5,4Z" fill="#0f0"/><path d="M10,0L14,0,14,4Z" fill="#00f"/></svg>""");
        var layers = document.RootElement.ElementList.ConvertAll(static element => SVGGraphicsHelper.CreateLayer(element, 1, 1)!);
        var (parts, expected) = (new MeshParts(), new MeshParts());
        var data = new LayersGridBasedDivider.MeshData(new Mesh());
        foreach (var layer in layers)
        {
            parts.Add(layer);
            data.Attach(layer);
        }

        new LayerInMeshWorker([layers[1]], parts).RemoveLayers();

        var starts = (layers[2].shapes[0].placmentMeshInfo.verticesStartIndex, layers[2].shapes[0].placmentMeshInfo.trianglesStartIndex);
        expected.Add(layers[0]);
        var next = (expected.vertices.Count, expected.triangles.Count);
        expected.Add(layers[2]);
        Assert.Equal(next, starts);
        Assert.Equal(expected.vertices, parts.vertices);
        Assert.Equal(expected.triangles, parts.triangles);
        Assert.Equal(expected.colors32, parts.colors32);
        Assert.Equal(expected.normals, parts.normals);
        Assert.Null(layers[1].shapes[0].placmentMeshInfo.meshData);
    }

    [Fact]
    public void A_line_with_more_points_than_meshes_share_has_a_mesh_of_its_own()
    {
        using var host = new HeadlessHost();
        Renderer.Start(new CountingDriver());
        var zigzag = string.Join(',', Enumerable.Range(0, 9000).Select(static i => $"{i % 2 * 50},{i * 10}"));
        var document = new SVGDocument($"""<svg><path d="M{zigzag}" fill="none" stroke="#000" stroke-width="3"/></svg>""");
        var layers = document.RootElement.ElementList.ConvertAll(static element => SVGGraphicsHelper.CreateLayer(element, 1, 1)!);

        var mesh = new Mesh();
        new LayersGridBasedDivider(1).DivideToMeshes(layers).Last()!.ContructMesh(mesh);
        Assert.InRange(mesh.VertexCount, MeshContructor.MESH_MAX_VERTICES_COUNT + 1, int.MaxValue);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<svg><path d=\"M0,0L1")]
    [InlineData("<svg><path d=")]
    [InlineData("not a picture")]
    [InlineData("<svg><path fill=\"#fff\" d=\"M0,0L1999999999,0,5,5Z\"/></svg>")]
    [InlineData("<svg><path stroke=\"#fff\" stroke-width=\"99999999\" d=\"M0,0L9,0\"/></svg>")]
    public void A_broken_document_is_refused(string text)
    {
        using var host = new HeadlessHost();
        Assert.Throws<FormatException>(() => new SVGDocument(text));
    }

    [Fact]
    public void An_outline_that_would_take_hours_to_cut_is_refused()
    {
        using var host = new HeadlessHost();
        var tangle = string.Join(',', Enumerable.Range(0, 6000).Select(static i => i % 2 == 0 ? $"0,{i % 97}" : $"99,{i % 89}"));
        Assert.Throws<FormatException>(() => new SVGDocument($"<svg><path fill=\"#fff\" d=\"M0,0L{tangle}Z\"/></svg>"));
    }
}
