/*
 * Turns a vertex and a fragment shader's source into a linked OpenGL program, which the caller
 * then owns. It needs a current context.
 */
#include "platform/draw/Shader.h"

#include <epoxy/gl.h>

#include "platform/Log.h"

static unsigned Compile(unsigned kind, const std::string& source) {
    const unsigned shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        // A longer message is cut to 511 characters and still ends with a zero.
        char why[512];
        glGetShaderInfoLog(shader, sizeof why, nullptr, why);
        LogError(std::string("a shader can't be compiled: ") + why);
    }
    return shader;
}

unsigned MakeProgram(const std::string& vertexShader, const std::string& pixelShader) {
    const unsigned vertex = Compile(GL_VERTEX_SHADER, vertexShader),
                   pixel = Compile(GL_FRAGMENT_SHADER, pixelShader);
    const unsigned program = glCreateProgram();
    glAttachShader(program, vertex);
    glAttachShader(program, pixel);
    glLinkProgram(program);
    // While attached they are only marked for deletion; they go together with the program.
    glDeleteShader(vertex);
    glDeleteShader(pixel);
    return program;
}
